/*
 * Runs the guild's help window: the list of requests, the panel to ask for a fragment and the
 * panel of past gifts. Clicks send messages, and the replies come back as notes, are kept and are
 * drawn from the kept copy. Asking goes in steps: the reply with the rooms opens the panel and
 * chooses the first room, that choice asks for its fragments, and their reply fills the chips. The
 * chosen room and the shown fragments can differ while a reply is under way, so HasFragments has
 * to hold before a request is sent.
 */
#include "features/guild/help/GuildHelpMediator.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/GameApp.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Guild.h"
#include "net/messages/SideDungeons.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/OrderedMap.h"

namespace G {

GuildHelpMediator::GuildHelpMediator() : WindowMediator("GuildHelpMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GUILD_HELP, &GuildHelpMediator::Show);
  On(N::REFRESH_GUILD_BUILDING_RED_POINT, &GuildHelpMediator::ShowRedPoints, When::Live);
  On(N::GET_GUILDHELP_LIST, &GuildHelpMediator::SetHelpList, When::Live);
  On(N::GUILD_HELP_CLICK_GIVE, &GuildHelpMediator::Give, When::Live);
  On(N::GUILDHELP_DONOR_FRAG, &GuildHelpMediator::Given, When::Live);
  On(N::GET_STONEROOM_LIST, &GuildHelpMediator::ShowStoneRoomList, When::Live);
  On(N::CLICK_GUILD_HELP_STONEROOM, &GuildHelpMediator::SelectStoneRoom, When::Live);
  On(N::GET_STONEFRAG_LIST, &GuildHelpMediator::ShowFragments, When::Live);
  On(N::REQ_STONE_FRAG, &GuildHelpMediator::Requested, When::Live);
  On(N::GET_DONOR_RECORD, &GuildHelpMediator::ShowGiveRecord, When::Live);
  ReconnectProxy::Renew().Add(this, &GuildHelpMediator::AskAnew);
}

// The answers may have gone down with the line. What the player has chosen stays.
void GuildHelpMediator::AskAnew() {
  // With the request panel closed there is nothing to renew. With it open, ShowStoneRoomList and
  // ShowFragments see that they are called again for the same content and keep the chosen room and
  // chip.
  if (!view || !view->requestPanel->Active()) return;
  NewGangProxy::SendGetStoneRoomListMsg();  // tells how many requests are left
  NewGangProxy::SendGetStoneFragListMsg(selectStoneId);
}

void GuildHelpMediator::Show(const Ref<SceneNode>& panel) {
  // Adopt tells whether the panel is new to the window. Bind must run just once for each panel,
  // since the toggles' handlers are added and would pile up.
  const bool fresh = view.Adopt(panel);
  if (!view) return;
  if (fresh) Bind();
  HideParts(view->requestPanel, view->recordPanel);
  ShowRedPoints();
  for (const auto& chip : view->chips) ShowPart(chip, false);
  // Dropping the fragments makes HasFragments false until a new reply, so a chip chosen earlier
  // can't be sent. It also makes ShowFragments treat that reply as new and clear the choice.
  stoneFragList = nullptr;
  request_.Forget();
  view->ShowGrid(0);
  NewGangProxy::SendGetGuildHelpList();
}

void GuildHelpMediator::Bind() {
  Click(view->btnClose, [this] { view.Close(); });
  Click(view->btnRequest, [this] { OpenRequestPanel(); });
  // The record panel isn't opened here but by the reply, in ShowGiveRecord.
  Click(view->btnRecord, &NewGangProxy::SendGetDonorRecord);
  Click(view->btnSend, [this] { SendRequest(); });
  Click(view->btnCloseRequest, [this] {
    HideParts(view->requestPanel);
    requestClosed_ = true;
  });
  Click(view->btnCloseRecord, [this] { HideParts(view->recordPanel); });
  // Filters the last reply again without asking the server.
  view->justMe->changed.Add([this](bool) { ShowGiveRecord(donorRecord); });
  for (const auto& chip : view->chips) {
    chip->toggle->SetGroup(view->chipGroup);
    chip->toggle->changed.Add([this, chip](bool on) {
      // Chips that go off are ignored, so the order in which the group switches the old and the
      // new one doesn't matter. ShowFragments clears the choice.
      if (on) selectStoneRoomChip = chip;
    });
  }
}

void GuildHelpMediator::ShowRedPoints() {
  const bool mayAsk = GangProxy::Instance()->buildRedDot->build4ReqNum > 0;
  for (const auto& dot : {view->requestRedPoint, view->sendRedPoint}) dot->SetActive(mayAsk);
}

// Gives each row its own copy of its record. Given erases from the reply's vector, which would
// leave pointers into it dangling. In return, a change to a reply reaches the rows only when they
// are set again.
template <class Record>
void GuildHelpMediator::SetRows(LoopList& list, const std::vector<Record>& records) {
  std::vector<Ptr<Record>> rows;
  for (const Record& record : records) rows.push_back(New<Record>(record));
  list.SetRows(rows);
}

void GuildHelpMediator::SetHelpList(const Ptr<msg::S2CGetGuildHelpList>& reply) {
  helpList = reply;
  SetRows(*view->helpList, helpList->helpInfoMsg);
  view->helpList->RefillCells();
  const int allowed = ParamInt(SystemParamType::GuildHelpNum);
  // Shows what is left of the allowance: 3 gifts out of 10 leave 7.
  Localize(view->giveNum, 21100008, allowed - helpList->donorNum, allowed);
  // HasFragments must come first, because WasGiven reads the fragments without a test. The new
  // list may show that a request of the player was met, and then the marks in the open panel are
  // out of date.
  if (view->requestPanel->Active() && HasFragments() && WasGiven())
    NewGangProxy::SendGetStoneFragListMsg(selectStoneId);
}

// One of the shown fragments that the player had asked for.
bool GuildHelpMediator::WasGiven() const {
  // A fragment still waits if the list holds a request for it under the player's name. If fragment
  // 12 is marked as asked for but no such request is left, somebody has given it.
  const auto waits = [this](int fragId) {
    return std::ranges::any_of(helpList->helpInfoMsg, [&](const auto& request) {
      return request.fragId == fragId && request.reqRoleName.Text() == MyRole().name();
    });
  };
  return std::ranges::any_of(stoneFragList->fragInfo,
                             [&](const auto& info) { return info.isReq && !waits(info.fragId); });
}

void GuildHelpMediator::Give(const Ptr<msg::GuildHelpInfoMsg>& request) {
  if (helpList->donorNum >= ParamInt(SystemParamType::GuildHelpNum)) return Tip(21100007);
  // Counted before it is sent and taken back in Given. Unlike the guild's upgrade, a second gift
  // isn't held up by an unanswered first.
  gift_.Add();
  NewGangProxy::SendDonorFrag(request->id);
}

void GuildHelpMediator::Given(const Ptr<msg::S2CDonorFrag>& reply) {
  // Comes before the test for a list, so that the answer is counted in any case.
  gift_.Take();
  if (!helpList) return;
  auto& requests = helpList->helpInfoMsg;
  helpList->donorNum = reply->donorNum;
  const auto met = std::ranges::find(requests, reply->id, &msg::GuildHelpInfoMsg::id);
  if (met != requests.end()) {
    // Copied first, since erase makes met invalid.
    const int given = met->fragId;
    requests.erase(met);
    // The gift came out of the player's stock, which each request for the same fragment shows. If
    // two requests showed 1, the one that remains drops to 0 and gets its lock. If the answered
    // request is no longer in the list, the stock numbers are left alone.
    for (auto& request : requests) request.ownerNum -= request.fragId == given;
  }
  SetHelpList(helpList);
}

void GuildHelpMediator::OpenRequestPanel() {
  const auto firstRoom = StoneRoomProxy::Instance().GetStoneroomStatuById(1);
  // Asking needs the system to be open and room 1 to be active. Otherwise the player gets a tip
  // and nothing is sent.
  if (SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_STUDY_SHISHI) && firstRoom && firstRoom->isActive) {
    // Cleared before the question goes out, or the reply would be taken for a late one and the
    // panel would stay shut.
    requestClosed_ = false;
    return NewGangProxy::SendGetStoneRoomListMsg();
  }
  PopTips::ShowPopTips(KLocalization::GetLocalString("您暂时没有任何可钻研的石室，请努力开启石室的钻研！"));
}

void GuildHelpMediator::ShowStoneRoomList(const Ptr<msg::S2CGetStoneRoomListMsg>& reply) {
  // Has to be read before the panel is switched on below. It tells a first opening from a mere
  // refresh of the count.
  const bool again = view->requestPanel->Active();
  stoneRoomList = reply;
  if (requestClosed_) return;
  view->requestPanel->SetActive(true);
  ShowRequestsLeft();
  if (again) return;  // the player has chosen a room
  SetRows(*view->stoneRoomList, stoneRoomList->stoneInfo);
  view->stoneRoomList->RefillCells();
  const auto rooms = view->stoneRoomList->Cells();
  // Cells exist only after the refill, and the panel must be active by now, as SelectStoneRoom
  // ignores notes while it is closed. An empty list chooses nothing.
  if (!rooms.empty()) rooms.front()->Get<GuildHelpStoneRoomItem>()->Choose();
}

void GuildHelpMediator::SelectStoneRoom(const Ref<GuildHelpStoneRoomItem>& item) {
  if (!view->requestPanel->Active()) return;
  // From here until the reply for this room arrives, HasFragments is false and SendRequest answers
  // with a tip.
  selectStoneId = item->stoneId;
  for (const auto& cell : view->stoneRoomList->Cells()) HideParts(cell->Get<GuildHelpStoneRoomItem>()->select);
  item->select->SetActive(true);
  NewGangProxy::SendGetStoneFragListMsg(selectStoneId);
}

void GuildHelpMediator::ShowFragments(const Ptr<msg::S2CGetStoneFragListMsg>& reply) {
  // Compared before the old reply is replaced. The same room again, as after a reconnection, keeps
  // the chosen chip.
  const bool again = stoneFragList && stoneFragList->stoneId == reply->stoneId;
  stoneFragList = reply;
  if (!again) {
    for (const auto& chip : view->chips) chip->toggle->SetOn(false);
    selectStoneRoomChip = nullptr;  // it stands for another fragment now
  }
  ResetStoneRoomChip();
}

// Draws the picture, grid and chips from the kept reply. The order of the chips comes from the
// room's record, and the reply is searched by fragment id. A room without a record gives no
// fragments, and thus no lines.
void GuildHelpMediator::ResetStoneRoomChip() {
  const auto room = Find<StoneroomPo>(stoneFragList->stoneId);
  const auto fragments = room ? room->ListFragment() : std::vector<int>();
  const int count = static_cast<int>(fragments.size());
  if (room && !room->roomIcon.Empty()) view->picture->SetSprite(room->roomIcon.Text(), room->roomIcon.Text());
  view->ShowGrid(count);
  FillCells(view->chips, count, [&](GuildHelpChip& chip, int i) {
    chip.fragId = fragments.at(i);
    const auto info = FirstWhere(stoneFragList->fragInfo, [&](const auto& sent) { return sent.fragId == chip.fragId; });
    chip.numBG->SetActive(!info.isReq);
    // The mark is also the state: SendRequest reads whether it is active to refuse a second
    // request for the fragment.
    chip.done->SetActive(info.isReq);
    chip.num->SetText(std::to_string(info.num));
  });
  if (stoneRoomList) ShowRequestsLeft();
}

// Needs stoneRoomList. Allowed 5 and asked 2 shows 3 of 5.
void GuildHelpMediator::ShowRequestsLeft() {
  const int allowed = ParamInt(SystemParamType::GuildHelpMeNum);
  Localize(view->requestNum, 21100009, allowed - stoneRoomList->helpReqNum, allowed);
}

void GuildHelpMediator::SendRequest() {
  // A chip alone isn't enough: the fragments on show must belong to the chosen room, because the
  // message joins that room's id with the chip's fragment.
  if (!selectStoneRoomChip || !HasFragments()) return Tip(19910137);
  if (selectStoneRoomChip->done->Active()) return Tip(21100010);
  if (stoneRoomList->helpReqNum >= ParamInt(SystemParamType::GuildHelpMeNum)) return Tip(21100011);
  request_.Add();
  NewGangProxy::SendReqStoneFrag(selectStoneId, selectStoneRoomChip->fragId);
}

void GuildHelpMediator::Requested(const Ptr<msg::S2CReqStoneFrag>& reply) {
  request_.Take();
  NewGangProxy::SendGetGuildHelpList();  // the player's own is in it now
  // The answer is counted and the list renewed even with the panel closed. The rest only updates
  // what the panel shows.
  if (!view->requestPanel->Active() || !stoneRoomList || !stoneFragList) return;
  stoneRoomList->helpReqNum = reply->helpReqNum;
  // The player may have changed rooms since asking, and then only the count applies. The |= leaves
  // earlier marks as they are.
  if (reply->stoneId == stoneFragList->stoneId) {
    for (auto& info : stoneFragList->fragInfo) info.isReq |= info.fragId == reply->fragId;
  }
  ResetStoneRoomChip();
}

// Serves both a new reply and a change of the filter, which passes the kept reply in again.
void GuildHelpMediator::ShowGiveRecord(const Ptr<msg::S2CGetDonorRecord>& reply) {
  donorRecord = reply;
  view->recordPanel->SetActive(true);
  OrderedMap<int, GuildHelpRecordItem::Gifts> recordDic;  // by the day of the month
  for (const auto& gift : donorRecord->donorRecord) {
    const bool mine = gift.donorName.Text() == MyRole().name() || gift.reqName.Text() == MyRole().name();
    if (view->justMe->IsOn() && !mine) continue;
    const int day = GameApp::convertToDateTime(gift.donortime * std::int64_t{1000}).Day();
    // A day is added only when a gift for it has passed the filter, so no group is empty. The row
    // relies on this when it takes the date from its first gift.
    if (!recordDic.Find(day)) recordDic.Add(day, std::vector<Ptr<msg::DonorRecordMsg>>());
    recordDic.At(day)->push_back(New<msg::DonorRecordMsg>(gift));
  }
  const auto days = ValuesOf(recordDic);
  std::size_t most = 0;
  for (const auto& gifts : days) most = std::max<std::size_t>(most, gifts->size());
  // The pattern cell gets the height of the longest day before the rows are set: five gifts make
  // 240, and no days at all leave 40.
  view->recordList->cell->Rect()->SetHeight(GuildHelpRecordItem::Height(most));  // a long day scrolls
  view->recordList->SetRows(days);
  view->recordList->RefillCells();
}

}  // namespace G
