/*
 * Decodes the raw server messages about skill seats, schools, life skills and training, stores the
 * values in SkillProxy's objects and notifies the screens. Fields have no names on the wire, so
 * the order of the reads is the format: a read that is added, dropped or moved shifts everything
 * after it. One static flag, isReset, links two messages: a successful training reset sets it and
 * the next training preview uses it up.
 */
#include "features/cultivation/SkillMessage.h"

#include "config/KLocalization.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BreakCostPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "framework/Notifier.h"
#include "net/wire/MessageUtil.h"
#include "ui/dialogs/PopTips.h"
#include "util/Format.h"

namespace Message {

using G::ByteArray;
using G::KLocalization;
using G::NoteSender;
using G::SkillProxy;
using G::SkillSlotVo;
namespace NotificationConstant = G::NotificationConstant;

// A counted list, which is empty where others would be none.
auto SkillMessage::ReadAll(ByteArray& command, auto read) {
  using Entry = decltype(read(command));
  // Callers get an empty vector when the list is absent, so they can assign the result without a
  // check. The element type follows from what the reader returns.
  const auto entries = G::ReadList<std::int16_t, Entry>(command, read);
  return entries ? std::move(*entries) : std::vector<Entry>();
}

void SkillMessage::skillPositionAttr(ByteArray& command) {
  const SkillSlotVo seat = ReadSeat(command);
  const auto skills = SkillProxy::Instance();
  const auto old = skills->GetSeatData(seat.id);
  // The old seat is compared before AddSeatData replaces it. A seat going from level 3 with skill
  // 10 to level 4 with skill 11 sends both notes. Skill id 0 stands for an empty seat and sends no
  // equip note.
  if (seat.skillId != 0 && (!old || old->skillId != seat.skillId)) {
    NoteSender::SendNotification(NotificationConstant::EVENT_SLOT_EQUIP_SKILL, seat.id);
  }
  if (old && old->lv < seat.lv) NoteSender::SendNotification(NotificationConstant::EVENT_SKILL_SLOT_UPGRADED, seat.id);
  // The two notes above go out before the seat is stored, so their listeners still find the old
  // values in the proxy; EVENT_UPDATE_SKILLSEAT comes after.
  skills->AddSeatData(seat);
  NoteSender::SendNotification(NotificationConstant::EVENT_UPDATE_SKILLSEAT);
}

void SkillMessage::skillPointInfo(ByteArray& command) {
  auto seats = ReadAll(command, &ReadSeat);
  // Seats that the message leaves out are added with default values, so the stored list has an
  // entry for each id from 1 to kSeats. The sort then puts them in their places.
  for (int id = 1; id <= SkillProxy::kSeats; ++id) {
    if (std::ranges::count(seats, id, &SkillSlotVo::id) == 0) seats.push_back({.id = id});
  }
  std::ranges::stable_sort(seats, {}, &SkillSlotVo::id);

  auto& known = SkillProxy::Instance()->listSkills;
  for (const auto& seat : seats) {
    // This must run before the old list is overwritten. A seat that rises from 3 to 5 sends one
    // note, not two, and the first list ever received sends none, as there is nothing to compare
    // with.
    for (const auto& old : known) {
      if (old.id != seat.id || old.lv >= seat.lv) continue;
      NoteSender::SendNotification(NotificationConstant::EVENT_SKILL_SLOT_UPGRADED, seat.id);
    }
  }
  known = std::move(seats);
  NoteSender::SendNotification(NotificationConstant::EVENT_UPDATE_SKILLSEAT);
}

void SkillMessage::SkillGenrePreview(ByteArray& command) {
  const auto genre = SkillProxy::Instance()->genreSkillsVO;
  genre->curGenreSkillList = ReadAll(command, [](ByteArray& from) {
    // Braced initialisers are evaluated from left to right, which keeps these reads in wire order.
    // Ordinary call arguments would give no such guarantee.
    return G::New<G::GenreSkillsVO::Skill>(
        G::GenreSkillsVO::Skill{from.ReadVarint32(), from.ReadVarint32(), from.ReadVarint32(), from.ReadVarint32()});
  });
  genre->allPoint = command.ReadVarint32();
  genre->curGenreId = command.ReadVarint32();
  genre->exchangePoint = command.ReadVarint32();
  genre->totalExchangePoint = command.ReadVarint32();
  genre->resetTimes = ReadAll(command, &ReadPair);
  NoteSender::SendNotification(NotificationConstant::SCHOOL_PRE, genre);
}

void SkillMessage::SkillGenreUpdate(ByteArray& command) {
  const int id = command.ReadVarint32();
  // Nothing is stored here; an id below 1 is ignored.
  if (id >= 1) NoteSender::SendNotification(NotificationConstant::EVENT_GENRE_SKILL_UPGRADED, id);
}

void SkillMessage::SkillGenrePoint(ByteArray& command) {
  G::Tip(22500009);
  const auto genre = SkillProxy::Instance()->genreSkillsVO;
  // The same point totals as in the preview, but without the current school's id between them, so
  // the two sequences can't share a reader as they stand.
  genre->allPoint = command.ReadVarint32();
  genre->exchangePoint = command.ReadVarint32();
  genre->totalExchangePoint = command.ReadVarint32();
  NoteSender::SendNotification(NotificationConstant::SCHOOL_PRE, genre);
}

void SkillMessage::SkillGenreSwitch(ByteArray& command) {
  const int id = command.ReadVarint32();
  // The current school is set before the notification, so listeners that ask the proxy get the new
  // one.
  SkillProxy::Instance()->genreSkillsVO->curGenreId = id;
  G::PopTips::ShowPopTips(
      G::Format("{0}{1}", KLocalization::GetLocalString(21800230), G::Find<G::SchoolPo>(id)->name()));
  NoteSender::SendNotification(NotificationConstant::EVENT_SWITCH_SKILL_GENRE, id);
}

void SkillMessage::SkillGenreNew(ByteArray& command) {
  const auto [id, progress] = ReadPair(command);
  const auto skill = SkillProxy::Instance()->genreSkillsVO->GetSchoolSkillDataById(id);
  if (!skill) return;
  skill->value3 = progress;
  // Progress 0 is reported as a successful breakthrough; any other value leads to the tip about
  // the amount gained.
  if (progress == 0) return NoteSender::SendNotification(NotificationConstant::UI_SKILL_BREACH_SUCCEED);

  const auto stages = G::StringUtil::SplitInt1(G::Find<G::SchoolSkillPo>(id)->needGoods);
  // value2 is used as an index into the stages. With three stages, 0 to 2 pick one and 3 shows no
  // tip.
  if (skill->value2 < 0 || skill->value2 >= std::ssize(stages)) return;
  if (const auto cost = G::Find<G::BreakCostPo>(stages.at(skill->value2))) {
    G::PopTips::ShowPopTips(G::Format("{0}{1}", KLocalization::GetLocalString(21800229), cost->addVal));
  }
}

void SkillMessage::LifeSkillPreview(ByteArray& command) {
  const auto life = SkillProxy::Instance()->lifeSkillsVO;
  life->lifeSkillItemVOList = ReadAll(command, [](ByteArray& from) {
    return G::New<G::LifeSkillItemVO>(
        G::LifeSkillItemVO{.type = from.ReadVarint32(),
                           .lv = from.ReadVarint32(),
                           .exp = from.ReadVarint32(),
                           .expItemCount = from.ReadVarint32(),
                           .ownLifeSkillIdList = ReadAll(from, std::mem_fn(&ByteArray::ReadVarint32))});
  });
  NoteSender::SendNotification(NotificationConstant::LIFE_SKILL_PRE, life);
}

void SkillMessage::LifeSkillExp(ByteArray& command) {
  // The success flag comes first; on failure the rest is left unread and the stored count stays as
  // it was.
  if (!ReadSuccess(command)) return;
  const auto [type, used] = ReadPair(command);
  if (const auto skill = SkillProxy::Instance()->lifeSkillsVO->GetLifeSkillVOByType(type)) skill->expItemCount = used;
}

void SkillMessage::LifeSkillUse(ByteArray& command) {
  const int itemId = command.ReadVarint32();
  SkillProxy::LifeSkillAward();
  NoteSender::SendNotification(NotificationConstant::EVENT_LIFE_SKILL_OUTPUT, itemId);
}

void SkillMessage::SkillTrainPreview(ByteArray& command) {
  const auto train = ReadTraining(command);
  train->curTrainSkillList = ReadAll(command, &ReadPair);
  train->resetTrainSkillList = ReadAll(command, &ReadPair);
  // Taking the flag and clearing it in one step makes a reset count for one preview only. The
  // entries are appended: a temporary list of 2 and a reset list of 3 give 5.
  if (std::exchange(isReset, false)) {
    std::ranges::copy(train->resetTrainSkillList, std::back_inserter(train->tempTrainSkillList));
  }
  NoteSender::SendNotification(NotificationConstant::UI_TRAINSKILL_PRE, train);
}

void SkillMessage::SkillTrainLevelUp(ByteArray& command) {
  // Only the counters are read here, so the skill lists keep what the last preview brought.
  NoteSender::SendNotification(NotificationConstant::UI_TRAINSKILL_PRE, ReadTraining(command));
  G::Tip(21800233);
}

void SkillMessage::SkillTrainUpdate(ByteArray& command) {
  if (!ReadSuccess(command)) return;
  G::Tip(21800231);
  G::Notifier::Instance().Send(TY::CMD_TRAIN_POINT);
}

void SkillMessage::SkillTrainReset(ByteArray& command) {
  if (!ReadSuccess(command)) return;
  G::Tip(21800232);
  // Set before the send, so that a preview that follows from it finds the flag already up.
  isReset = true;
  G::Notifier::Instance().Send(TY::CMD_TRAIN_POINT);
}

SkillSlotVo SkillMessage::ReadSeat(ByteArray& command) {
  return {.id = command.ReadVarint32(), .lv = command.ReadVarint32(), .skillId = command.ReadVarint32()};
}

G::IdValueVO<int, int> SkillMessage::ReadPair(ByteArray& command) {
  return {.id = command.ReadVarint32(), .value = command.ReadVarint32()};
}

G::Ptr<G::TrainVO> SkillMessage::ReadTraining(ByteArray& command) {
  // The proxy's own object is filled and returned, not a copy. The reading position is left just
  // behind these counters, where SkillTrainPreview goes on with its lists.
  const auto train = SkillProxy::Instance()->trainSkillsVO;
  train->m_trainLevel = command.ReadVarint32();
  train->m_trainExp = command.ReadVarint32();
  train->m_expItemCount = command.ReadVarint32();
  train->m_expPointCount = command.ReadVarint32();
  return train;
}

}  // namespace Message
