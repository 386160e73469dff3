/*
 * Keeps the countdown to the free draw of one kind of summon and works out what paid draws cost.
 * Both setters end in updateState, which joins the main loop while a free draw is still to come
 * and leaves it otherwise. Update then repeats the check once a second until the draw is ready or
 * StopTicking is called.
 */
#include "features/pets/PetSummon.h"

#include "boot/MainLoop.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/widgets/OpenSources.h"
#include "util/Span.h"

namespace G {

std::optional<PetSummonType> PetSummon::KindOnWire(int wireType) {
  const auto kind = static_cast<PetSummonType>(wireType - 1);
  // 1 gives Normal and 2 Advanced; 0 becomes -1 here and, like 3, gives no kind.
  if (kind != PetSummonType::Normal && kind != PetSummonType::Advanced) return {};
  return kind;
}

void PetSummon::SetLastFreeDrawTime(int time) {
  _lastFreeDrawTime = time;
  updateState();
}

void PetSummon::SetRestFreeCountDay(int count) {
  _restFreeCountDay = count;
  updateState();
}

int PetSummon::restTimeFree() const {
  const auto rest = GameApp::SecondsUntil(std::int64_t{_lastFreeDrawTime} + freeDrawInterval);
  return static_cast<int>(std::max<std::int64_t>(rest, 0));
}

std::string PetSummon::restTimeFreeStr() const {
  const int rest = restTimeFree();
  return rest < span::kHour ? MinSec(rest) : ShowTimeUtil::GetTime(rest);
}

int PetSummon::Held() const { return PetProxy::GetParcelItmCount(drawItemId); }

// With a drawItemNumber of 20, one draw costs 20 and ten cost 9 * 20 = 180.
int PetSummon::Price(int draws) const { return drawItemNumber * std::max(draws - 1, 1); }

std::string PetSummon::PriceText(int draws) const {
  const std::string price = std::to_string(Price(draws));
  return type == PetSummonType::Advanced ? std::to_string(Held()) + "/" + price : price;
}

void PetSummon::Draw(int draws) const { PetProxy::SendC2SPetRecruit(static_cast<int>(type) + 1, draws); }

// Asks for at least 1, even when enough is held.
void PetSummon::BuyMissing(int draws) const { OpenQuickBuy(drawItemId, std::max(Price(draws) - Held(), 1)); }

void PetSummon::updateState() {
  const bool anyLeft = _restFreeCountDay > 0;
  const bool ready = anyLeft && restTimeFree() == 0;
  if (anyLeft && !ready) {
    MainLoop::RegisterLoopTarget({this, &PetSummon::Update});
  } else {
    StopTicking();
  }
  // The new state is stored before the update, so code that reads isRedPoint during it sees the
  // new value.
  if (std::exchange(_isRedPoint, ready) != ready) RedPointMgr::UpdatePoint(RedPointType::PET_SUMMON);
}

void PetSummon::StopTicking() { MainLoop::UnregisterLoopTarget({this, &PetSummon::Update}); }

void PetSummon::Update() {
  if (!eachSecond_.Pass(1)) return;
  updateState();
  // Sent after updateState, so the second that ends the countdown still refreshes the button.
  Facade::SendNotification(NotificationConstant::REFRESH_PET_SUMMON_BTN, type);
}

}  // namespace G
