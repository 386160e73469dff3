/*
 * Checks that countdowns and red dots follow the server's clock and not the device's. A first
 * login with the right time records, for every way to open a window, the texts that tell a time or
 * something free, and the dots that are lit. Two more logins, seven hours behind and seven ahead,
 * must show the same words, nearly the same seconds and no new dot. NoteServerClock has to run
 * while the client still knows the server's time, because EnterAgain forgets it and sets the
 * device by the noted difference.
 */
#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Text.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/QTRecruitProxy.h"
#include "features/companions/window/TorvinMediator.h"
#include "features/mounts/HunShiProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "features/welfare/NewWelfareProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/WindowJumps.h"
#include "net/messages/Mounts.h"
#include "standin/Sight.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

// All times that a player can read, and all dots, after a login on a device whose clock is right and on one that is
// hours off.
class DeviceClock : public WholeRoad {
 protected:
  struct Span {
    std::string words;
    int seconds = 0;
  };
  using Way = std::function<void()>;
  using Spans = std::map<std::string, Span>;  // by the place of the text

  static std::vector<Way> Ways() {
    std::vector<Way> ways;
    for (const auto window : WindowJumps::Ids()) {
      ways.emplace_back([id = static_cast<int>(window)] { ElfProxy::OpenUIByID(id, {id, 0}); });
    }
    ways.emplace_back(
        [] { NoteSender::SendNotification(NotificationConstant::OPEN_TORVIN_SOMEONE_TAB, TorvinView::kRecruit); });
    return ways;
  }

  void Pass(float seconds) {
    // The condition never holds, so the wait lasts its full time. The using below is needed
    // because this overload would otherwise hide the base's Pass, which walks stations.
    player.Wait([] { return false; }, seconds);
    player.HearEcho();
  }
  using WholeRoad::Pass;

  // What is free once in a while is so no longer.
  void TakeWhatIsFree() {
    NewWelfareProxy::Instance().SendUseMoneyTree(1);
    HunShiProxy::SendSoulStoneDrop(1);
    for (const auto& [type, summon] : PetSummonProxy::Instance().Summons()) {
      summon->Draw(1);
      Pass(3);
    }
    for (const auto kind : {QTRecruitProxy::kCommon, QTRecruitProxy::kSuper}) {
      QTRecruitProxy::Instance()->RequestRecuit(kind, 1);
      Pass(3);
    }
  }

  // As in a new process, which knows nothing of the server's clock.
  bool EnterAgain(float hoursOff) {
    constexpr float kUntilHeartbeat = 6;
    if (!LogOut()) return false;
    GameApp::SetCurrentTime(0);
    engine::Clock::SetUtc(NowOfServer() + static_cast<std::int64_t>(hoursOff * 3'600'000));
    if (!Pass(road.IntoGame())) return false;
    Pass(kUntilHeartbeat);
    return true;
  }

  // The difference between the server's time and the engine's running time, which setting the
  // device's clock doesn't enter into. Noted as 1,000,000 at a running time of 60,000, it is
  // 940,000, and at 90,000 NowOfServer gives 1,030,000.
  void NoteServerClock() { serverIsAhead_ = GameApp::getServerTime() - Lived(); }
  std::int64_t NowOfServer() const { return Lived() + serverIsAhead_; }

  Spans Look(const Way& way) {
    way();
    player.Wait([] { return !UIManager::IsLoadingUI(); });
    Pass(1.2f);
    Spans spans;
    for (const auto& window : sight::Windows()) {
      for (const auto& text : window->AllBelow<engine::Text>()) {
        const Span span = Read(text->GetText());
        const bool tells = span.seconds > 0 || span.words.find("免费") != span.words.npos;
        if (tells) spans[sight::PathOf(RefTo(&text->Node()))] = span;
      }
    }
    // Windows left open would be read again on the next way and counted as its own.
    UIManager::CleanAllUIExcept();
    return spans;
  }

  // "23:52:10后免费" and "1天23小时" tell how long; of other texts only the words count.
  static Span Read(std::string_view text) {
    static constexpr std::pair<std::string_view, int> kUnits[] = {
        {"天", 86400}, {"小时", 3600}, {"时", 3600}, {"分", 60}, {"秒", 1}};
    Span span;
    std::vector<int> clock;
    // Numbers become seconds and the rest becomes words. "1天23小时" gives 86400 + 23 * 3600 = 169200
    // and the words "天小时", since a unit is matched but left in the text. "23:52:10后免费" collects
    // 23, 52 and 10, which no unit follows, and gives (23 * 60 + 52) * 60 + 10 = 85930. A single
    // number without a unit adds neither seconds nor words.
    while (!text.empty()) {
      if (text.front() == '<') {  // a colour
        text.remove_prefix(std::min(text.find('>'), text.size() - 1) + 1);
        continue;
      }
      std::size_t digits = 0;
      int number = 0;
      // At most six digits are taken at once, so the number can't overflow; a longer run is read
      // in pieces.
      while (digits < std::min<std::size_t>(text.size(), 6) && std::isdigit(static_cast<unsigned char>(text[digits]))) {
        number = number * 10 + text[digits++] - '0';
      }
      if (digits == 0) {
        span.words += text.front();
        text.remove_prefix(1);
        continue;
      }
      text.remove_prefix(digits);
      clock.push_back(number);
      if (text.starts_with(':')) {
        text.remove_prefix(1);
        continue;
      }
      for (const auto& [unit, seconds] : kUnits) {
        if (text.starts_with(unit)) span.seconds += std::exchange(clock, {}).back() * seconds;
        if (clock.empty()) break;
      }
      int sum = 0;
      for (const int part : clock) sum = sum * 60 + part;
      if (clock.size() > 1) span.seconds += sum;
      clock.clear();
    }
    return span;
  }

  static std::set<int> LitDots() {
    constexpr int kHighest = 100'000;
    std::set<int> lit;
    for (int id = 0; id < kHighest; ++id) {
      if (RedPointMgr::IsRedPointActive(id)) lit.insert(id);
    }
    return lit;
  }

 private:
  // Milliseconds, by the clock that the stand-in follows.
  static std::int64_t Lived() { return static_cast<std::int64_t>(engine::Clock::RealTime() * 1000.0); }

  std::int64_t serverIsAhead_ = 0;
};

TEST_F(DeviceClock, MayBeHoursOff) {
  constexpr int kMeanwhile = 600;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  standIn.SkipTo("15:00");  // nothing opens in the next hour
  Pass(6);
  NoteServerClock();
  TakeWhatIsFree();

  ASSERT_TRUE(EnterAgain(0));
  std::set<int> lit = LitDots();
  std::vector<std::pair<Way, Spans>> seen;
  for (const Way& way : Ways()) {
    if (Spans spans = Look(way); !spans.empty()) seen.emplace_back(way, std::move(spans));
  }
  EXPECT_GE(seen.size(), 10u);
  lit.merge(LitDots());  // some features are only asked about when their window opens

  for (const float hours : {-7.f, 7.f}) {
    ASSERT_TRUE(EnterAgain(hours));
    // Only dots that are lit in addition count as wrong. One that has gone out since the first
    // look passes.
    for (const int dot : LitDots()) EXPECT_TRUE(lit.contains(dot)) << hours << " hours off lights " << dot;
    for (const auto& [way, spans] : seen) {
      Spans now = Look(way);
      for (const auto& [place, span] : spans) {
        // A place that is no longer there is compared as a Span without words and with 0 seconds,
        // because the map's operator[] adds it.
        EXPECT_EQ(now[place].words, span.words) << hours << " hours off: " << place;
        EXPECT_NEAR(now[place].seconds, span.seconds, kMeanwhile) << hours << " hours off: " << place;
      }
    }
  }
}

}  // namespace G::roadtest
