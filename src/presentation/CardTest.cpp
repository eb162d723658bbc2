#include "presentation/CardTest.h"

#include "cardmodel/CardIds.h"
#include "engine/scenefile/SceneValue.h"
#include "match/DeckText.h"

void CardTest::OnChanged(const std::string& name) {
    const int found = DeckText::FindCard(name);
    message->text = found || name.empty() ? "" : "No such card";
    if (!found) return;
    cardNumberAndSet = found;
    Show();
}

void CardTest::Show() {
    basicCardObject->SetCard(cardNumberAndSet);
    foilObject->SetCard(CardIds::FoilCard(cardNumberAndSet));
}

void CardTest::Describe(engine::Type<CardTest>& type) {
    FIELD(basicCardObject).Required();
    FIELD(foilObject).Required();
    FIELD(message).Required();
    type.Field("card", &CardTest::cardNumberAndSet);
    CALL(OnChanged);
}
