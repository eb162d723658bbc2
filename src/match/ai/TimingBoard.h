#pragma once

// A middle-game position for measuring the computer opponent: the ProfilerTests scene and `duel bench` time one
// decision on it.
namespace TimingBoard {

// Fills the current match, which is empty: a hero, four allies and two hand cards for each side.
void SetUp();

}  // namespace TimingBoard
