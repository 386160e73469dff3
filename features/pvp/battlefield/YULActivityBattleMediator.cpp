/*
 * Runs the hall's page for the arena and MingGuang, and the board that lies over it. Clicks become
 * requests to YULActivityBattleProxy, and notifications make the page or the board read the
 * proxy's data again, so little is kept here beyond page_, which names the board's content.
 * BoardOf turns that page into rows, texts and deeds. Show adopts the page and binds its buttons
 * before it draws, while the board can also be opened by a battle's result without the page.
 */
#include "features/pvp/battlefield/YULActivityBattleMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/records/BattleTaskPo.h"
#include "config/records/NewItemPo.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void YULActivityBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Both modes have the same four parts under their own prefix, such as Arena/Score and
  // MingGuang/Score. The pairs hold pointers, so the binder fills the view's members and not
  // copies.
  for (const auto& [mode, path] : {std::pair(&arena, "Arena"), {&mingGuang, "MingGuang"}}) {
    b.Part(mode->score, Format("{0}/Score", path));
    b.Part(mode->wins, Format("{0}/Wins", path));
    b.Part(mode->start, Format("{0}/Start", path));
    b.Part(mode->cancel, Format("{0}/Cancel", path));
  }
  b.Parts(boxes, "Arena/Box{0}", 1, kBoxes);
  b.Parts(boxStates, "Arena/State{0}", 1, kBoxes);
  b.Part(txtTasks, "MingGuang/TaskCount");
  b.Part(btnTasks, "MingGuang/Tasks");
}

// ShowModes, ShowBoxes and OnTasks use the view without a check and are therefore registered with
// When::Live. The handlers without it test the view or the board themselves, or open what they
// need.
YULActivityBattleMediator::YULActivityBattleMediator() : WindowMediator("YULActivityBattleMediator") {
  namespace N = NotificationConstant;
  using Me = YULActivityBattleMediator;
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CREATE, &Me::Show);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_START_MATCHING, &Me::OnArenaMatching);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_MINGGUANG_START_MATCHING, &Me::OnMingGuangMatching);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_READY, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_READY_UI, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_SSD_REFRESH_INFO, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_HSZD_REFRESH_INFO, &Me::ShowModes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO, &Me::ShowBoxes, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_TASK_DATA, &Me::OnTasks, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_GET_TASK_AWARD, &Me::OnTasks, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_DROPTASK, &Me::OnTasks, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_ACCEPT_TASK_DATA, &Me::ShowOffers, When::Live);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_FINISH_INFO, &Me::OnResult);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_SELF_ACCOUNT_INFO, &Me::OnMingGuangNews);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_ENDORSE_INFO, &Me::OnMingGuangNews);
  On(N::UI_YULACTIVITY_PANEL_BATTLE_REFRESH_HSZD_LIST_INFO, &Me::OnStatistics);
}

void YULActivityBattleMediator::Show(const Ref<SceneNode>& page) {
  // The clicks are bound only when Adopt reports true; the requests and the drawing below are
  // repeated on every call that has a view.
  if (view.Adopt(page)) Bind();
  if (!view) return;
  YULActivityBattleProxy::RequestAreanBoxInfo();
  AskForProgress();
  // Drawn at once from what the proxy already holds; later notifications draw the same parts
  // again.
  ShowModes();
  ShowBoxes();
  OnTasks();
}

void YULActivityBattleMediator::Bind() {
  using Model = YULActivityBattleProxy;
  Click(view->arena.start, &Model::RequestArenaBeginMatch);
  Click(view->arena.cancel, &Model::RequestArenaEndMatch);
  Click(view->mingGuang.start, &Model::RequestMingGuangBeginMatch);
  Click(view->mingGuang.cancel, &Model::RequestMingGuangEndMatch);
  Click(view->btnTasks, [this] {
    AskForProgress();
    Open(Page::Tasks);
  });
  for (int i = 0; i < YULActivityBattleView::kBoxes; ++i) {
    // The index is captured by value, since the click comes after the loop has ended. It counts
    // from 0, so the button named Box1 asks for box 0.
    ClickEnabled(view->boxes.at(i), [i] { Model::Instance()->RequestAreanOpenBox(i); });
  }
}

// The server doesn't tell of it unasked. The known tasks can be read meanwhile, so the screen stays free.
void YULActivityBattleMediator::AskForProgress() { YULActivityBattleProxy::QueryMingGuangTaskList(); }

// The matching has a panel of its own, which stays when the hall is closed.
void YULActivityBattleMediator::OnMatching(int kind) {
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, MatchingKind{kind});
  // ShowModes uses the view unchecked, and this notification may come while the hall is closed.
  if (view) ShowModes();
}

// The start buttons depend on the common queue state, the cancel buttons on their own mode. While
// a queue is on and only the arena's flag is set, both starts are hidden and just the arena's
// cancel is shown.
void YULActivityBattleMediator::ShowModes() {
  const auto model = YULActivityBattleProxy::Instance();
  const auto show = [](const YULActivityBattleView::Mode& mode, int score, int wins, bool matching) {
    mode.score->SetText(std::to_string(score));
    mode.wins->SetText(std::to_string(wins));
    ShowPart(mode.start, !YULActivityBattleProxy::IsInQueue());  // for one at a time
    ShowPart(mode.cancel, matching);
  };
  show(view->arena, model->ssd_score, model->ssd_winnum, YULActivityBattleProxy::s_IsShowSSDMatching);
  show(view->mingGuang, model->hszd_score, model->hszd_winnum, YULActivityBattleProxy::s_IsShowHSZDMatching);
}

void YULActivityBattleMediator::ShowBoxes() {
  constexpr int kTaken = 0, kReady = 1, kUnknown = -1;
  // A copy, so that the resizing below doesn't change the proxy's list.
  auto states = YULActivityBattleProxy::Instance()->boxInfoList;
  // Fits the list to the page's three boxes: a longer one is cut, a shorter one filled up. States
  // 1, 0 become 1, 0, -1, so the first box can be opened, the second is taken, and the third shows
  // the remaining text.
  states.resize(YULActivityBattleView::kBoxes, kUnknown);
  for (std::size_t i = 0; i < states.size(); ++i) {
    const int state = states.at(i);
    view->boxes.at(i)->interactable = state == kReady;
    Localize(view->boxStates.at(i), state == kReady ? 70002240 : state == kTaken ? 70002241 : 70002242);
  }
}

void YULActivityBattleMediator::OnTasks() {
  view->txtTasks->SetText(std::to_string(YULActivityBattleProxy::Instance()->mingGuangTaskList.size()));
  // The change has to come before Refresh, which redraws only if page_ is Tasks. A board with a
  // result or the statistics is left alone.
  if (page_ == Page::Offers) page_ = Page::Tasks;  // one has been accepted
  Refresh(Page::Tasks);
}

// Sets page_ through Open, so a result replaces whatever the board was showing. Another kind opens
// nothing.
void YULActivityBattleMediator::OnResult(int kind) {
  if (kind == YULActivityBattleProxy::kArena) Open(Page::ArenaResult);
  if (kind == YULActivityBattleProxy::kMingGuang) Open(Page::MingGuangResult);
}

// The result stays until they have come.
void YULActivityBattleMediator::OnStatistics() {
  // Only an open result turns into the statistics. If the board is closed or shows something else,
  // the data wait in the proxy and nothing pops up.
  if (board_ && page_ == Page::MingGuangResult) page_ = Page::Statistics;
  Refresh(Page::Statistics);
}

void YULActivityBattleMediator::Open(Page page) {
  // Set before Keep, because the callback reads page_ and not the parameter: whenever it runs, it
  // fills the board with the page asked for last.
  page_ = page;
  board_.Keep({.path = kBoard}, [this](BattleBoardView& board, bool fresh) {
    // The close button gets its handler only with a fresh board; a board that is kept for the next
    // page has it already.
    if (fresh) Click(board.btnClose, [this] { board_.Close(); });
    board.Fill(BoardOf(page_));
  });
}

// Fills the board anew for news about the page it shows. News for another page, or with no board
// open, change nothing here, as Open reads the proxy's data anyway.
void YULActivityBattleMediator::Refresh(Page page) {
  if (board_ && page_ == page) board_->Fill(BoardOf(page));
}

// The switch names every Page and has no default. A new page needs a case here, or its board comes
// out empty.
BattleBoard YULActivityBattleMediator::BoardOf(Page page) {
  switch (page) {
    case Page::Tasks:
      return Tasks();
    case Page::Offers:
      return Offers();
    case Page::ArenaResult:
      return ArenaResult();
    case Page::MingGuangResult:
      return MingGuangResult();
    case Page::Statistics:
      return Statistics();
  }
  return {};
}

// Joins the rewards into one line, such as A×2 B×1 for two items with counts 2 and 1. An id
// without an item record is left out, and with no known item the text is empty.
std::string YULActivityBattleMediator::RewardText(const BattleTaskPo& task) {
  std::vector<std::string> rewards;
  for (const auto& [id, count] : ReadEntries<Reward>(task.award)) {
    if (const auto item = Find<NewItemPo>(id)) rewards.push_back(Format("{0}×{1}", item->name(), count));
  }
  return text::Join(rewards, " ");
}

BattleBoard YULActivityBattleMediator::Tasks() {
  using Model = YULActivityBattleProxy;
  BattleBoard board{
      .title = Localized(70002243), .columns = BattleBoard::Columns(70002244), .none = Localized(70002245)};
  for (const auto& task : Model::Instance()->mingGuangTaskList) {
    // A task without a record keeps its row, so that it can still be dropped or its award taken:
    // the name is empty and a progress of 2 reads 2/0.
    const auto po = Find<BattleTaskPo>(task.taskid);
    const int count = po ? po->count : 0;
    const std::string name = po ? po->desc().Text() : "", reward = po ? RewardText(*po) : "";
    // Captures the id and the name by value. The deed runs on a later click, when the loop's task
    // is gone and the proxy's list may have changed.
    const auto drop = [id = task.id, name] {
      AskFirst(Localized(70002243), Localized(70002520, name), [id] { Model::RequestMingGuangDropTask(id); });
    };
    // The row's deed depends on IsDone: a finished task asks for its award, any other one asks
    // before it is dropped.
    board.rows.push_back(
        {{name, Format("{0}/{1}", task.progress, count), reward},
         Model::IsDone(task)
             ? BattleBoard::Deed{Localized(70002246), [id = task.id] { Model::RequestMingGuangGetAward(id); }}
             : BattleBoard::Deed{Localized(70002247), drop}});
  }
  // Only sends the request. The board turns to the offers in ShowOffers, when their notification
  // comes.
  board.deeds = {{Localized(70002248), &Model::RequestMingGuangAcceptList}};
  return board;
}

BattleBoard YULActivityBattleMediator::Offers() {
  BattleBoard board{
      .title = Localized(70002248), .columns = BattleBoard::Columns(70002249), .none = Localized(70002250)};
  for (const int id : YULActivityBattleProxy::Instance()->acceptList) {
    const auto po = Find<BattleTaskPo>(id);
    // Unlike in Tasks, an id without a record gets no row: of three offers with one unknown, two
    // are shown.
    if (!po) continue;
    board.rows.push_back({{po->desc().Text(), std::to_string(po->count), RewardText(*po)},
                          {Localized(70002251), [id] { YULActivityBattleProxy::RequestMingGuangAcceptOne(id); }}});
  }
  return board;
}

BattleBoard YULActivityBattleMediator::ArenaResult() {
  const auto model = YULActivityBattleProxy::Instance();
  // A default takes the place of a missing result, so the board can be built even if no finish
  // info has been stored.
  const ArenaFinishInfo end = model->battle.arenaFinishInfo.value_or(ArenaFinishInfo());
  BattleBoard board{.title = Localized(70002252),
                    .note = Localized(end.winCamp == 0 ? 70002265 : 70002253,
                                      YULActivityBattleProxy::CampName(end.winCamp), end.leftDieNum, end.rightDieNum),
                    .columns = BattleBoard::Columns(70002254)};
  for (const TeamInfo& fighter : model->battle.arenaFinishList) {
    // A fighter gets one title at most: hunId is tested first and wins if both ids are his. A 0
    // means no title, and then nothing is added to the name.
    const int honour = fighter.roleId == end.hunId ? 70002255 : fighter.roleId == end.shenId ? 70002256 : 0;
    board.rows.push_back(
        {{fighter.name + (honour ? Localized(honour) : ""), YULActivityBattleProxy::CampName(fighter.camp),
          std::to_string(fighter.kill), std::to_string(fighter.die), std::to_string(fighter.award),
          std::to_string(fighter.zhangong)}});
  }
  return board;
}

// Puts the player's own figures into the note and gives every honour in the list a row, with its
// deed for praising.
BattleBoard YULActivityBattleMediator::MingGuangResult() {
  const auto model = YULActivityBattleProxy::Instance();
  const MingGuangEndInfo& mine = model->battle.mingGuangEndInfo;
  BattleBoard board{.title = Localized(70002252),
                    .note = Localized(model->battle.winHSZDCamp == 0 ? 70002266 : 70002257,
                                      YULActivityBattleProxy::CampName(model->battle.winHSZDCamp), mine.mingguangScore,
                                      mine.killnum, mine.assist, mine.contrib, mine.battleScore),
                    .columns = BattleBoard::Columns(70002258)};
  // Patterns for the honours' values, picked by type below. With the fallback {0} a value of 7 is
  // shown as a plain 7.
  const auto kinds = BattleBoard::Columns(70002264);
  for (const MingGuangResultInfo& honour : model->battle.mingGuangWinList) {
    // Used only while the honour has no praise. From 1 on the count takes its place, on the
    // player's own row too.
    const std::string offer = honour.name == MyRole().name() ? "" : Localized(70002259);  // nobody praises himself
    board.rows.push_back({{honour.name, YULActivityBattleProxy::CampName(honour.camp),
                           std::string(NewClanType::GetClanName(honour.clan).Text()),
                           Format(At1(kinds, honour.type, std::string("{0}")), honour.value)},
                          {honour.praise > 0 ? Localized(70002260, honour.praise) : offer,
                           [type = honour.type] { YULActivityBattleProxy::RequestMingGuangEndorse(type); }}});
  }
  // The lists come later through OnStatistics, which turns this page into the statistics; until
  // then the result stays readable.
  board.deeds = {{Localized(70002261), &YULActivityBattleProxy::RequestMingGuangInfoList}};
  return board;
}

// Not static like the other boards, because its deed needs this object to open the result again.
// That way back sends no request, as the result is still in the proxy.
BattleBoard YULActivityBattleMediator::Statistics() {
  const auto model = YULActivityBattleProxy::Instance();
  const MingGuangListInfo& mine = model->battle.curMingGuangListInfo;
  BattleBoard board{.title = Localized(70002261),
                    .note = Localized(70002262, mine.killnum, mine.assist, mine.contrib),
                    .columns = BattleBoard::Columns(70002263)};
  for (const MingGuangListInfo& fighter : model->battle.mingGuangList) {
    board.rows.push_back({{fighter.name, YULActivityBattleProxy::CampName(fighter.camp),
                           std::string(NewClanType::GetClanName(fighter.clan).Text()), std::to_string(fighter.killnum),
                           std::to_string(fighter.assist), std::to_string(fighter.contrib)}});
  }
  board.deeds = {{Localized(70002252), [this] { Open(Page::MingGuangResult); }}};
  return board;
}

}  // namespace G
