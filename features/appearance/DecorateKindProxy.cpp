/*
 * Keeps the rows of one kind of decoration and decides what can be unlocked, raised or worn.
 * Grades and worn ids aren't stored here but are read from DecorateOverProxy at each question, so
 * the answers follow its state. Only the order of the catalogue is a snapshot, renewed by
 * UpdateList.
 */
#include "features/appearance/DecorateKindProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DecoPo.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/items/ItemProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Appearance.h"
#include "ui/dialogs/TipUtils.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

const std::vector<Row<DecoPo>>& DecorateKindProxy::Catalogue() {
  // Read on first use; an empty list means that it hasn't been read yet.
  if (catalogue_.empty()) catalogue_ = Where(All<DecoPo>(), [&](Row<DecoPo> deco) { return deco->type == kind.type; });
  return catalogue_;
}

void DecorateKindProxy::UpdateList() {
  // Fills the list if needed. The order is then changed in place, so callers mustn't be walking
  // the catalogue meanwhile.
  Catalogue();
  std::ranges::sort(catalogue_, {}, [](Row<DecoPo> deco) { return deco->id; });
  // Sorting by id first undoes the last partition; the stable partition then keeps that order
  // within both groups.
  std::ranges::stable_partition(catalogue_, [](Row<DecoPo> deco) { return CanGrow(*deco); });
}

DecorateAttributes DecorateKindProxy::AttributesAt(const DecoPo& deco, int grade) {
  const std::array columns{deco.attribute0, deco.attribute1, deco.attribute2,
                           deco.attribute3, deco.attribute4, deco.attribute5};
  // Places count from 1, so grade 2 takes place 3, attribute2. kNotOwned gives place 0, which has
  // no column, and so the empty cell.
  return DecorateAttributes::Of(At1(columns, grade + 1, Cell()));
}

int DecorateKindProxy::NeedItemNum(const DecoPo& deco, int grade) {
  // With "1,2,4" the unlocking costs 1 and grade 2 costs 4. A grade past the end of the list costs
  // 0.
  return At1(text::Ints(deco.upGrade, ',', text::Bad::Zero), grade + 1, 0);
}

int DecorateKindProxy::GetDecoStarLevel(const DecoPo& deco) {
  return DecorateOverProxy::Instance().GetDecoStarLevel(deco.id);
}

int DecorateKindProxy::WornId() const {
  const auto& owned = DecorateOverProxy::Instance();
  return &kind == &DecorateKind::kPhoto ? owned.CurDecoIngPhotoId : owned.CurDecoIngPopId;
}

int DecorateKindProxy::GetPower() {
  int power = 0;
  for (const auto deco : Catalogue()) power += AttributesAt(*deco, GetDecoStarLevel(*deco)).Power;
  return power;
}

bool DecorateKindProxy::IsCanUnlock(const DecoPo& deco, bool isTip) {
  return GetDecoStarLevel(deco) == DecorateOverProxy::kNotOwned && Affords(deco, 0, isTip);
}

bool DecorateKindProxy::IsCanUp(const DecoPo& deco, bool isTip) {
  // kNotOwned is -1, so an unowned decoration gets 0 here and fails the test below. At grade 5 the
  // next would be 6, which is MAX_STAR_LEVEL and fails too. In neither case is a tip shown.
  const int next = GetDecoStarLevel(deco) + 1;
  return next > 0 && next < MAX_STAR_LEVEL && Affords(deco, next, isTip);
}

bool DecorateKindProxy::Affords(const DecoPo& deco, int grade, bool isTip) {
  const bool enough = ItemProxy::Instance()->GetParcelItemNumByID(deco.itemId) >= NeedItemNum(deco, grade);
  if (!enough && isTip) TipUtils::ShowItemDontShort(deco.itemId);
  return enough;
}

bool DecorateKindProxy::IsCanDecorate(const DecoPo& deco) const {
  // Grade 0 is already owned, hence the comparison with 0 and not with 1.
  return GetDecoStarLevel(deco) >= 0 && deco.id != WornId();
}

bool DecorateKindProxy::IsOpen() const { return SystemOpenProxy::isSystemOpen(kind.feature); }

bool DecorateKindProxy::IsRedPoint() {
  return IsOpen() && std::ranges::any_of(Catalogue(), [](Row<DecoPo> deco) { return CanGrow(*deco); });
}

void DecorateKindProxy::ReqC2SUnlockDeco(int decoId) { Send(msg::C2SUnlockDeco{.decoId = decoId}); }

void DecorateKindProxy::ReqC2SUpGrade(int decoId) { Send(msg::C2SUpGrade{.decoId = decoId}); }

void DecorateKindProxy::ReqC2SUpDeco(int decoId) { Send(msg::C2SUpDeco{.decoId = decoId}); }

}  // namespace G
