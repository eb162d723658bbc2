#pragma once
#include <functional>
#include <string>
#include <vector>

struct MailLetter {
    std::string from, subject, text, date, id;
    bool isRead = false;
};

// Letters between players, which the server keeps.
namespace GameManager {

void GetLetters(std::function<void(const std::vector<MailLetter>&)> callback);  // also called when there are none
void ReadLetter(const MailLetter& letter);                                      // marks it read, if it was not
void DeleteLetter(const MailLetter& letter, std::function<void(bool isDeleted)> callback);
// One letter to each name between the commas; the answers are shown. `refused` hears of everybody who got none.
void SendLetter(const std::string& names, const std::string& subject, const std::string& text,
                std::function<void(const std::string& recipient)> refused = {});

}  // namespace GameManager
