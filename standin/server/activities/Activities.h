#pragma once

#include "standin/server/Today.h"

// The role has done an activity of the hall once more. Done as often as recommended, it makes today livelier.
void CountActivity(Session& session, Role& role, int activity);
// The same for a fight of many, once a day, also when he goes before it is over. The client calls nobody to what he has
// done, and until then he may come back: so long he reads that he hasn't.
void CountFight(Session& session, Role& role, int activity, bool over);
void OnActivity(void (*act)(Session& session, Role& role, int activity));  // each time
bool IsUnderWay(int activity);
void TellGuildHours(Session& session);  // to whoever joins while his guild is about something
int DoneToday(const Role& role, int activity);
int DoneLastDay(const Role& role, int activity);

// Of its daily hours, those that run now.
struct Opening {
  std::int64_t begins = 0, ends = 0;
};
std::optional<Opening> OpeningNow(int activity);
int LastOpening(int activity);  // when the last of them have begun, in minutes

// A value that begins anew with each of these openings.
template <int kActivity>
int OpeningNumber() {
  return LastOpening(kActivity);
}
template <class T, int kActivity>
using ThisOpening = Lately<T, OpeningNumber<kActivity>>;
