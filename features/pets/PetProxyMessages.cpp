// What the pet model asks of the server, and what it hears.
#include "config/StaticGroup.h"
#include "config/records/PassiveSkillPo.h"
#include "engine/Engine.h"
#include "features/items/ItemProxy.h"
#include "features/pets/NewPetController.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/PetSummonProxy.h"
#include "framework/Facade.h"
#include "net/Asked.h"
#include "net/messages/Pets.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

static Asked<>& PetRecruit() {
  struct Recruit : Asked<> {
    // `EndDraw` is handed over as the callback, so that a request that fails also clears the
    // drawing flag.
    Recruit() : Asked<>(&PetProxy::EndDraw) {}
  };
  static engine::EngineStatic<Recruit> recruit;
  return *recruit;
}

void PetProxy::Init() {
  On(&PetProxy::ResponseS2CFindPet);
  On(&PetProxy::OnActivated);
  On(&PetProxy::OnResetItems);
  On(&PetProxy::ResponseS2CRefreshPet);
  On(&PetProxy::OnPowers);
  On(&PetProxy::OnSlotUnlocked);
  On(&PetProxy::ResponseS2CPetInfo);
  On(&PetProxy::ResponseS2CPetRecruit);
  On(&PetProxy::OnDecomposed);
  On(&PetProxy::OnExchanged);
  On(&PetProxy::OnFollower);
  On(&PetProxy::OnRenamed);
  DataModelManager::RegisterDataModel(this);
  // The drawing flag is static and outlives any one proxy object, so it needs its own clearing at
  // an engine reset.
  engine::AtReset(EndDraw);
}

void PetProxy::SendC2SFindPet() { Send(msg::C2SFindPet::MessageType); }

void PetProxy::SendC2SPetActive(int itemId) { Send(msg::C2SPetActive{.itemId = itemId}); }

void PetProxy::SendC2SPetUpLevel(int petId, int itemId, int itemCount) {
  Send(msg::C2SPetUpLevel{.petId = petId, .itemId = itemId, .itemCount = itemCount});
}

void PetProxy::SendC2SPetUpGrade(int petId) { Send(msg::C2SPetUpGrade{.petId = petId}); }

void PetProxy::SendC2SPetUpStar(int petId) { Send(msg::C2SPetUpStar{.petId = petId}); }

void PetProxy::SendC2SGetPetResetItem(int petId) { Send(msg::C2SGetPetResetItem{.petId = petId}); }

void PetProxy::SendC2SPetReset(int petId) { Send(msg::C2SPetReset{.petId = petId}); }

void PetProxy::SendC2SPetUpDownPos(int position, int petId) {
  Send(msg::C2SPetUpDownPos{.position = position, .petId = petId});
}

void PetProxy::SendC2SPetSetLearder(int position) { Send(msg::C2SPetSetLearder{.position = position}); }

void PetProxy::SendC2SFindPetPower() { Send(msg::C2SFindPetPower{}); }

void PetProxy::SendC2SPetUnlock(int position) { Send(msg::C2SPetUnlock{.position = position}); }

void PetProxy::SendC2SPetInfo() { Send(msg::C2SPetInfo{}); }

void PetProxy::SendC2SPetRecruit(int type, int count) {
  // Returns without sending while a draw is running or when the bag check fails. Nothing has been
  // marked by then, so the next attempt starts clean.
  if (isDrawing_ || !ItemProxy::Instance()->canPutinBackpack(true)) return;
  Send(msg::C2SPetRecruit{.type = type, .count = count});
  PetRecruit().Begin();
  BeginDraw();
}

void PetProxy::BeginDraw() {
  constexpr float kLongestDraw = 60;  // seconds, for the reply or its presentation
  isDrawing_ = true;
  // A single shot after 60 seconds clears the flag, so a draw whose end never arrives can't block
  // further summons for good.
  TimerMgr::Instance()->CreateTimerByTime("PetProxy.Draw", EndDraw, kLongestDraw, 1);
}

void PetProxy::SendC2SPetDecompose(std::vector<msg::DecomposePet> list) {
  Send(msg::C2SPetDecompose{.decomposePet = std::move(list)});
}

void PetProxy::SendC2SPetExchange(int petId) { Send(msg::C2SPetExchange{.petId = petId}); }

void PetProxy::SendC2SPetSetName(int mPetId, const std::string& mName) {
  Send(msg::C2SPetSetName{.petId = mPetId, .name = mName});
}

// The first list comes with the login, when no page is open.
void PetProxy::ResponseS2CFindPet(const msg::S2CFindPet& owned) {
  // `exchange` answers the old value: false for the first list since the reset, true for each
  // later one.
  const bool again = std::exchange(isListed_, true);
  for (const auto& news : owned.petMsg) {
    const auto own = CheckedPet(news);
    if (!own) continue;
    // Taken before and after the update to see whether anything changed. Power and name are left
    // out, so a list that differs only in those is not announced.
    const auto state = [&] { return std::tuple(own->status(), own->level, own->exp, own->rank, own->star); };
    const auto before = state();
    // The first list fills an empty team, so setting the status is enough and no slot is
    // announced. A later list may move pets, and then the slot a pet has left must be emptied too.
    again ? MoveInTeam(*own, news) : ApplyStatus(*own, news);
    StoreGrowth(*own, news);
    own->SetName(news.name.Text());
    // Runs after status and growth are stored, because the red points are worked out from both.
    UpdateRedPoints(*own);
    if (again && state() != before) Announce(news.petId, PetRefresh::Team);
  }
  // The loop above reaches only the pets that were sent. Those the player lacks still need their
  // activation point, which depends on the tokens in the bag.
  for (const auto& [id, own] : playerPets()) {
    if (!own->IsOwned()) UpdateUnlockStarUpRedPoint(*own);
  }
}

void PetProxy::ResponseS2CRefreshPet(const msg::S2CRefreshPet& refresh) {
  const msg::PetMsg& news = *refresh.petMsg;
  const auto own = CheckedPet(news);
  if (!own) return;
  // The old status must be read before `MoveInTeam` overwrites it. Both the leader tip and the
  // choice of announcement depend on it.
  const PetStatus before = own->status();
  MoveInTeam(*own, news);
  const bool changed = own->status() != before;
  // Compares the news with the values still held, so it has to run before `StoreGrowth`. The same
  // holds for the rank and star checks below.
  const PetRefresh growth = GrowthOf(*own, news);
  if (news.grade > own->rank) Facade::SendNotification(NotificationConstant::PLAY_PET_UPDATE_EFFECT);
  if (news.star > own->star && news.petStatus == kLeader) NewPetController::SetHeroPetStar(news.star);
  StoreGrowth(*own, news);
  UpdateRedPoints(*own);
  if (changed && own->status() == PetStatus::Leader) TellLeaderSkill(*own);
  // An activation changes the status as well, so it is told first; otherwise it would go out as a
  // `Team` change.
  if (before == PetStatus::Lock) return Announce(news.petId, PetRefresh::Activated);
  // A change of status outranks growth, so news that carries both is announced as `Team` alone.
  Announce(news.petId, changed ? PetRefresh::Team : growth);
}

void PetProxy::ResponseS2CPetInfo(const msg::S2CPetInfo& info) {
  const bool again = std::exchange(areSlotsKnown_, true);
  // Gathers the five separate fields so that a position can index them. A 0 means locked: with
  // `position3` at 0, slot 3 is locked.
  const std::array open = {info.position1, info.position2, info.position3, info.position4, info.position5};
  for (int position = 1; position <= kTeamSize; ++position) {
    TeamPet& slot = *At1(teamPets, position);
    const bool wasLocked = slot.isLock();
    slot.SetIsLock(At1(open, position) == 0);
    // The first info only sets the slots. Later ones announce just the slots whose lock has
    // changed.
    if (again && slot.isLock() != wasLocked) Facade::SendNotification(NotificationConstant::REFRESH_TEAM_POS, position);
  }
  // The draws are stored before the buttons are told to refresh, so that a listener reading them
  // gets the new values.
  PetSummonProxy::Instance().SetDraws(info.commonRecruitLastTime, info.commonRecruitCount, info.seniorRecruitLastTime,
                                      info.seniorRecruitAwardCount);
  for (const auto& [type, kind] : PetSummonProxy::Instance().Summons()) {
    Facade::SendNotification(NotificationConstant::REFRESH_PET_SUMMON_BTN, type);
  }
}

void PetProxy::ResponseS2CPetRecruit(const msg::S2CPetRecruit& drawn) {
  // Marks the request as answered before the type is checked, so an unknown type doesn't leave it
  // pending.
  PetRecruit().Take();
  const auto kind = PetSummon::KindOnWire(drawn.type);
  if (!kind) {
    // No result will be shown on this path, so the draw has to be ended here. On the normal path
    // the flag stays set past this method, because the result is still to be presented.
    EndDraw();
    return DebugUtil::log(Format("宠物召唤类型错误：{0}", drawn.type), DebugUtil::ERROR);
  }
  PetSummonProxy::Instance().SetDraws(drawn.commonRecruitLastTime, drawn.commonRecruitCount,
                                      drawn.seniorRecruitLastTime, drawn.seniorRecruitAwardCount);
  Facade::SendNotification(NotificationConstant::SHOW_PET_SUMMON_RESULT_VIEW,
                           PetsDrawn{*kind, List<msg::AwardMsg>(drawn.awardMsg)});
  Facade::SendNotification(NotificationConstant::REFRESH_PET_SUMMON_BTN, *kind);
}

void PetProxy::OnResetItems(const msg::S2CGetPetResetItem& refund) {
  Facade::SendNotification(NotificationConstant::REFRESH_PET_RESET_ITEM, List<msg::AwardMsg>(refund.awardMsg));
}

void PetProxy::OnPowers(const msg::S2CFindPetPower& powers) {
  for (const auto& entry : powers.petPowerMsg) {
    if (const auto own = FindPlayerPet(entry.petId)) own->power = entry.power;
    Announce(entry.petId, PetRefresh::Power);
  }
}

void PetProxy::OnSlotUnlocked(const msg::S2CPetUnlock& unlocked) {
  // `At1` below needs a position from 1 to 5, so a wrong one is logged and dropped first.
  if (!CheckPosition(unlocked.position)) return;
  At1(teamPets, unlocked.position)->SetIsLock(false);
  Facade::SendNotification(NotificationConstant::REFRESH_TEAM_POS, unlocked.position);
}

void PetProxy::OnDecomposed(const msg::S2CPetDecompose&) {
  Facade::SendNotification(NotificationConstant::REFRESH_PET_DECOMPOSE);
}

void PetProxy::OnExchanged(const msg::S2CPetExchange& exchanged) {
  Facade::SendNotification(NotificationConstant::EXCHANGE_PET_SUCCESS, exchanged.petId);
}

void PetProxy::OnFollower(const msg::S2CPlayerPetRefresh& follower) {
  // Goes to the controller under the player's `uid` and touches neither the pet tables nor the
  // team here.
  NewPetController::AddOrUpdateNewPet(follower.uid, follower.petId, follower.name.Text(), follower.star);
}

void PetProxy::OnRenamed(const msg::S2CPetSetName& renamed) {
  const auto own = FindPlayerPet(renamed.petId);
  if (!own) return;
  // The name changes only with this reply, since `SendC2SPetSetName` stores nothing itself.
  own->SetName(renamed.name.Text());
  Facade::SendNotification(NotificationConstant::CHANGE_PET_NAME);
}

bool PetProxy::CheckPosition(int position) {
  if (position >= 1 && position <= kTeamSize) return true;
  DebugUtil::log(Format("宠物阵位错误：{0}", position), DebugUtil::ERROR);
  return false;
}

// None for an unknown pet, and for one that is said to stand in a slot that doesn't exist.
Ptr<PlayerPet> PetProxy::CheckedPet(const msg::PetMsg& news) {
  const auto own = FindPlayerPet(news.petId);
  if (!own) DebugUtil::log("客户端和服务器端数据没有一致", DebugUtil::INFO);
  // The position is checked only for a pet in the team, since `ApplyStatus` doesn't read it for
  // one outside.
  return own && (news.petStatus == kOutside || CheckPosition(news.position)) ? own : nullptr;
}

// Sets the new status and slot but doesn't empty the slot the pet had before; `MoveInTeam` does
// that. The caller must have checked the position.
void PetProxy::ApplyStatus(PlayerPet& own, const msg::PetMsg& news) {
  if (news.petStatus == kOutside) return own.SetStatus(PetStatus::Normal);
  // Any status other than outside or member counts as leader.
  const bool leads = news.petStatus != kMember;
  own.SetStatus(leads ? PetStatus::Leader : PetStatus::InBattle);
  // Positions count from 1 and `leaderIndex` from 0, so a leader in position 3 is stored as 2.
  if (leads) leaderIndex = news.position - 1;
  At1(teamPets, news.position)->SetPetId(news.petId);
}

// A member whose slot another pet has just taken has no slot to leave.
void PetProxy::MoveInTeam(PlayerPet& own, const msg::PetMsg& news) {
  const PetStatus before = own.status();
  // Has to be read before `ApplyStatus` writes the new slot. For a move from 2 to 4, slot 4 gets
  // the pet first, then slot 2 is emptied, and both are announced.
  const int from = own.PositionInTeam();
  ApplyStatus(own, news);
  const int to = own.IsInTeam() ? news.position : TeamPet::kNone;
  if (from != TeamPet::kNone && from != to) {
    At1(teamPets, from)->SetPetId(TeamPet::kNone);
    Facade::SendNotification(NotificationConstant::REFRESH_TEAM_POS, from);
  }
  // Also covers a pet that stays in its slot but changes its role, such as a member in slot 3
  // becoming leader: only slot 3 is announced.
  if (to != TeamPet::kNone && (from != to || own.status() != before)) {
    Facade::SendNotification(NotificationConstant::REFRESH_TEAM_POS, to);
  }
}

PetRefresh PetProxy::GrowthOf(const PlayerPet& own, const msg::PetMsg& news) {
  // Level and experience are tested separately because experience may fall as the level rises:
  // going from level 4 with 90 to level 5 with 10 is still `Level`. The first match wins, so a
  // rise in both level and star is told as `Level`.
  if (news.level > own.level || news.exp > own.exp) return PetRefresh::Level;
  if (news.grade > own.rank) return PetRefresh::Rank;
  if (news.star > own.star) return PetRefresh::Star;
  // Reached only when nothing has grown. The star plays no part in recognising a reset.
  return news.level == 1 && news.grade == 0 && news.exp == 0 ? PetRefresh::Reset : PetRefresh::None;
}

// Overwrites the values that `GrowthOf` compares with, so it must come after that call.
void PetProxy::StoreGrowth(PlayerPet& own, const msg::PetMsg& news) {
  own.level = news.level;
  own.exp = news.exp;
  own.rank = news.grade;
  own.star = news.star;
  own.power = news.power;
}

void PetProxy::TellLeaderSkill(const PlayerPet& leader) {
  const auto star = leader.GetNowPetStar();
  // Without a star, or without a skill row for it, no tip is shown.
  if (const auto skill = star ? Find<PassiveSkillPo>(star->leaderSkill) : nullptr) Tip(24000305, skill->name());
}

void PetProxy::Announce(int petId, PetRefresh kind) {
  Facade::SendNotification(NotificationConstant::UPDATE_PET_INFO, List<int>{petId, static_cast<int>(kind)});
}

}  // namespace G
