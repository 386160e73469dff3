/*
 * Keeps the server's last report on the parkour and answers questions from it. ResponeParkourInfo
 * replaces the course list and the run together; GetParkourNpcInfo joins the two with the
 * configured NPC chain to find the next NPC. The requests change nothing here: the run moves on
 * only when the next report arrives.
 */
#include "features/games/ParkourProxy.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void ParkourProxy::Reset() {
  parkourVO = nullptr;
  parkourInfoVOList.clear();
}

Ptr<ParkourInfoVO> ParkourProxy::GetParkourInfoVO(int type) const {
  return FirstWhere(parkourInfoVOList, [type](const auto& course) { return course->type == type; });
}

Row<NewMonsterPo> ParkourProxy::GetParkourNpcInfo() const {
  // Before the first report, and while no run is on, there is no next NPC.
  if (!parkourVO || !IsCourse(parkourVO->type)) return {};
  const bool normal = parkourVO->type == ParkourVO::kNormalRun;
  const Str chain = Param(normal ? SystemParamType::PARKOUR_NORMAL_NPC : SystemParamType::PARKOUR_MARSTER_NPC);
  const auto course = GetParkourInfoVO(parkourVO->type);
  if (chain.Empty() || !course) return {};
  const auto npcs = text::Ints(chain, '|');
  // With the chain "11|12|13" an idx of 1 gives NPC 12, while 3, past the last one, gives none.
  return course->idx >= 0 && course->idx < std::ssize(npcs) ? Find<NewMonsterPo>(npcs.at(course->idx)) : nullptr;
}

std::string ParkourProxy::GetHistory() const {
  std::vector<std::string> lines;
  for (const auto& course : parkourInfoVOList) lines.push_back(RecordLine(*course));
  const std::string history = text::Join(lines, "\n");
  // With no courses listed, the text for a missing record stands in for the empty result.
  return history.empty() ? Localized(kNoRecordText) : history;
}

void ParkourProxy::RequestParkourInfo() { Request(ProtocolIn::CMD_PARKOUR_INFO); }

void ParkourProxy::RequestParkourStart(int type) { Request(ProtocolIn::CMD_PARKOUR_START, type); }

void ParkourProxy::RequestParkourNext(int npcId) const {
  if (parkourVO) Request(ProtocolIn::CMD_PARKOUR_NEXT, parkourVO->type, npcId);
}

// The run must not be null, as its type and reward are read at once.
void ParkourProxy::ResponeParkourInfo(std::vector<Ptr<ParkourInfoVO>> list, const Ptr<ParkourVO>& run) {
  parkourInfoVOList = std::move(list);
  parkourVO = run;
  if (run->type != ParkourVO::kNoRun) SendNotification(NotificationConstant::PARKOUR_REFRESH_INFO);
  // An empty reward leaves the flag as it was, so one reported earlier still waits.
  if (!run->reward.empty()) isParkourReward = true;
}

void ParkourProxy::ResponeParkourStart(int result) {
  constexpr int kStarted = 1;
  if (result == kStarted) SendNotification(NotificationConstant::PARKOUR_MOVE_TO_NPC);
}

std::string ParkourProxy::RecordLine(const ParkourInfoVO& course) {
  if (!IsCourse(course.type)) return {};
  const std::string none = Localized(kNoRecordText);
  // Name and time fall back separately, so a line can show one without the other.
  return Localized(course.type == ParkourVO::kNormalRun ? 22500065 : 22500066,
                   course.topRoleName.empty() ? none : course.topRoleName,
                   course.topSec == 0 ? none : MinSec(course.topSec));
}

}  // namespace G
