/*
 * Sends rankings, gift lists, a donation and a room request, lets answers or interruptions happen,
 * then raises ReconnectProxy and looks at what goes out again. Requests already sent are thrown
 * away just before the raise, so the text from Asked holds only what the reconnect itself caused.
 * A question counts as open until it is answered or its window or session ends.
 */
#include "features/guild/NewGangProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "net/Asked.h"
#include "net/OpenQuestions.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "tests/GameTest.h"
#include "ui/UIManager.h"
#include "util/Format.h"

namespace G::nettest {

class OpenQuestions : public GameTest {
 protected:
  static std::string Asked() {
    // Each loop drains one kind of request, so the text is grouped by kind and says nothing of the
    // order between kinds. A donation sent again would show as "gives", which no case expects.
    std::string asked;
    while (const auto ranking = Sent<msg::C2SFindRankList>()) asked += Format("ranking {0}, ", ranking->rankType);
    while (Sent<msg::C2SGuildDonateList>()) asked += "gifts, ";
    while (SentCommand(ProtocolIn::CMD_KNIGHT_ISLAND_PRE)) asked += "rooms, ";
    while (Sent<msg::C2SGuildDonate>()) asked += "gives, ";
    return asked;
  }
};

TEST_F(OpenQuestions, AreAskedAnewOnceTheLineIsBack) {
  struct Case {
    const char* what;
    std::function<void()> happen;
    const char* askedAnew;
  };
  const Case cases[] = {
      {"no answer has come", [] {}, "ranking 1, ranking 2, gifts, rooms, "},
      {"the last answer hasn't come",
       [] {
         for (const int ranking : {2, 1}) Receive(msg::S2CFindRankList{.rankType = ranking});
       },
       "ranking 2, gifts, rooms, "},
      {"all are answered, but a deed may have changed them",
       [] {
         for (const int ranking : {2, 1, 2}) Receive(msg::S2CFindRankList{.rankType = ranking});
         Receive(msg::S2CGuildDonateList{});
       },
       "gifts, rooms, "},
      {"one has been refused", &AnyAsked::Refused, "gifts, rooms, "},
      {"the line is lost again", [] { ReconnectProxy::Renew().Raise(); }, "ranking 1, ranking 2, gifts, rooms, "},
      {"the window is closed", [] { UIManager::CleanAllUI(); }, ""},
      {"the role has left", [] { ReconnectProxy::Instance().Reset(); }, ""},
  };
  for (const auto& [what, happen, askedAnew] : cases) {
    // The qualified name is needed because the fixture of the same name hides the class here.
    // Forgetting keeps one case's questions out of the next.
    G::OpenQuestions::Forget();
    UIManager::ShowUI({.path = "Template/SoulView/SoulView", .history = true});
    // Three questions about two rankings: answers for 2 and 1 leave the last 2 open, and only a
    // third answer settles it.
    for (const int ranking : {2, 1, 2}) NewRankProxy::SendFindRankList(ranking);
    for (int twice = 0; twice < 2; ++twice) NewGangProxy::SendGetDonoteList();
    NewGangProxy::SendDonote(1);
    Request(ProtocolIn::CMD_KNIGHT_ISLAND_PRE);
    Settle();
    happen();
    Settle();
    ForgetSent();
    ReconnectProxy::Renew().Raise();
    EXPECT_EQ(Asked(), askedAnew) << what;
  }
}

TEST_F(OpenQuestions, OfAnEarlierWindowAreForgotten) {
  NewRankProxy::SendFindRankList(1);
  Run(2);
  UIManager::CleanAllUI();
  // Asked after the cleaning, this one must outlive the opening of the window, while ranking 1 is
  // dropped.
  NewGangProxy::SendGetDonoteList();  // as many windows do before they are shown
  UIManager::ShowUI({.path = "Template/SoulView/SoulView", .history = true});
  Settle();
  ForgetSent();
  ReconnectProxy::Renew().Raise();
  EXPECT_EQ(Asked(), "gifts, ");
}

}  // namespace G::nettest
