/*
 * Sends the weekend offer when asked, and the other offers when a role enters. The figures are
 * fixed here and don't depend on the role.
 */
#include "net/messages/Recharge.h"

#include "standin/server/People.h"

// Payment, VIP and offers.

namespace {

using engine::New;
using namespace msg;

// Question and answer share one type, so the message that arrives is of the kind that is sent
// back.
S2CWeekendMsg Weekend(const Role&, const S2CWeekendMsg&) { return {1, 0, 2, 1, 3, 1}; }

void SendOffers(Session& session, Role& role) {
  constexpr int kDay = 86'400;
  // A role that isn't a veteran gets none of these offers.
  if (!role.veteran) return;
  session.Answer(S2CEverydayMsg{320, 2, 1, 0, 30, {{11, 1}}});
  session.Answer(S2CEverydayFirstRecharge{New<EverydayFirstRechargeMsg>(8, false),
                                          New<EverydayFirstRechargeMsg>(8, false),
                                          2,
                                          {{1, 6, true}, {2, 8, false}},
                                          1,
                                          {}});
  session.Answer(S2CFreeBuyList{{{1, 0, 0, 50}, {2, 0, 0, 30}}});
  session.Answer(S2CLimitGiftList{kDay, {{1, 0}, {2, 1}, {3, 2}}});
  session.Answer(S2CTodayPayMsg{.todayPayMsg = New<TodayPayMsg>(1, 120)});
}

}  // namespace

void ServeRecharge(GameServer& server) {
  server.OnRole(Weekend);
  server.OnEntry(SendOffers);
}
