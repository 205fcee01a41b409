#pragma once

// Everything that the debug panel offers. A column keeps the order in which its entries are added.
namespace Catalogue {

void AddKeys();
void AddPages();
void AddGuestPages();  // for guests: what a level needs

// The parts that AddPages puts together.
void AddLevelPage();
void AddGlobalPage();
void AddMoreGlobalActions();
void AddServerPage();
void AddLeaderboardPage();
void AddStatsPage();
void AddBoosterPage();
void AddOtherPage();
void AddGameEventsPage();
void AddDecorEventPage();

}  // namespace Catalogue
