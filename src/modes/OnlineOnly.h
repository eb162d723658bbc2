#pragma once

// Tells who is offline that this screen needs the server, and leads him back to the campaign. False when he isn't.
bool LeaveWithoutServer();
