/*
 * Stores the grades of the owned decorations, the worn ones and the level of the collection, as
 * the server reports them, and draws decorations on images. A full list replaces the stored state,
 * and single updates then pass through the same UpdateDecoMsg. For another role the images are put
 * in waiting_, a request goes out, and the reply fills them in.
 */
#include "features/appearance/DecorateOverProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DecoLvPo.h"
#include "config/records/DecoPo.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Appearance.h"
#include "net/messages/Role.h"
#include "ui/dialogs/TipUtils.h"
#include "ui/images/ExtendImage.h"

namespace G {

void DecorateOverProxy::Init() {
  On(&DecorateOverProxy::RecvS2CDecoMsgs);
  On(&DecorateOverProxy::RecvS2CDecoMsgUpdate);
  On(&DecorateOverProxy::RecvS2CUpLevel);
  On(&DecorateOverProxy::RecvS2CFindRoleData);
  DataModelManager::RegisterDataModel(this);
}

int DecorateOverProxy::GetDecoStarLevel(int decoId) const {
  const auto owned = grades_.find(decoId);
  return owned == grades_.end() ? kNotOwned : owned->second;
}

int DecorateOverProxy::GetAllPower() {
  return DecoratePhotoProxy::Instance().GetPower() + DecoratePopProxy::Instance().GetPower();
}

// Rows are numbered one above the level, so level 0 reads row 1 and its successor is row 2.
Row<DecoLvPo> DecorateOverProxy::CurOverItem() const { return Find<DecoLvPo>(CurId()); }

Row<DecoLvPo> DecorateOverProxy::NextOverItem() const { return Find<DecoLvPo>(CurId() + 1); }

bool DecorateOverProxy::IsCanUp(bool isTip) const {
  constexpr int kPoint = ResourcePointType::DECORATE_POINT;
  const auto level = CurOverItem();
  if (!level) return false;
  // The current row holds the price of the next level. With enough points the answer depends on
  // whether a next row exists, so at the last level it is false without a tip.
  if (ResourcePointProxy::Instance()->getPoint(kPoint) >= level->decoPoint) return bool(NextOverItem());
  if (isTip) TipUtils::ShowItemDontShort(kPoint);
  return false;
}

void DecorateOverProxy::ReqC2SUpLevel() { Send(msg::C2SUpLevel{}); }

bool DecorateOverProxy::IsOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_DECORATE); }

int DecorateOverProxy::GetDecoType(int decoId) {
  const auto deco = Find<DecoPo>(decoId);
  return deco ? deco->type : 0;
}

std::pair<Cell, Cell> DecorateOverProxy::GetDecoAtlasAndIcon(int decoId) {
  const auto deco = Find<DecoPo>(decoId);
  if (!deco) return {};
  return {deco->atlas, deco->icon};
}

void DecorateOverProxy::SetDecoIcon(const Ref<ExtendImage>& image, int decoId, bool isSetNativeSize, Image::Type type) {
  const auto [atlas, icon] = GetDecoAtlasAndIcon(decoId);
  // Checked here for all callers: they may pass no image, 0 for nothing worn, or an id without an
  // icon.
  if (decoId > 0 && image && !icon.Empty()) image->SetSprite(atlas.Text(), icon.Text(), isSetNativeSize, type);
}

void DecorateOverProxy::SetDecoPhotoIconMySelf(const Ref<ExtendImage>& image, bool isSetNativeSize, Image::Type type) {
  SetDecoIcon(image, Instance().CurDecoIngPhotoId, isSetNativeSize, type);
}

void DecorateOverProxy::SetDecoPopIconMySelf(const Ref<ExtendImage>& image, bool isSetNativeSize, Image::Type type) {
  SetDecoIcon(image, Instance().CurDecoIngPopId, isSetNativeSize, type);
}

void DecorateOverProxy::SetDecoIconByRoleId(std::int64_t roleId, const Ref<ExtendImage>& photo,
                                            const Ref<ExtendImage>& pop) {
  auto& waiting = Instance().waiting_;
  // An image may be reused for another role before the first answer arrives. If it moves from role
  // 7 to role 9, it is taken out of 7's entry, or a late answer for 7 would draw over 9's
  // decoration.
  for (auto& [other, images] : waiting) {
    if (images.EImgPhoto == photo) images.EImgPhoto = nullptr;
    if (images.EImgPop == pop) images.EImgPop = nullptr;
  }
  waiting[roleId] = {photo, pop};
  ReqC2SFindRoleData(roleId);
}

enum { kRoleId = 1, kPhotoFrame = 34, kChatFrame = 35 };  // fields of what is told of a role

void DecorateOverProxy::ReqC2SFindRoleData(std::int64_t roleId) {
  Send(msg::C2SFindRoleData{.roleId = roleId, .fieldMap = {{kRoleId, 1}, {kPhotoFrame, 1}, {kChatFrame, 1}}});
}

void DecorateOverProxy::RecvS2CDecoMsgs(const msg::S2CDecoMsgs& all) {
  // Cleared before the loop, because UpdateDecoMsg compares with the stored grades and only ever
  // sets the worn ids. Without this, decorations missing from the new list would stay owned or
  // worn.
  grades_.clear();
  CurDecoIngPhotoId = CurDecoIngPopId = 0;
  CurDecoLevel = all.level;
  for (const auto& deco : all.decoMsg) UpdateDecoMsg(deco);
  RedPointMgr::UpdatePoint(RedPointType::DECORATE_OVER);
}

void DecorateOverProxy::RecvS2CDecoMsgUpdate(const msg::S2CDecoMsgUpdate& update) { UpdateDecoMsg(*update.decoMsg); }

void DecorateOverProxy::RecvS2CUpLevel(const msg::S2CUpLevel& risen) {
  // Stored before the notification, so that a view refreshing on it reads the new level.
  CurDecoLevel = risen.level;
  SendNotification(NotificationConstant::UPDATE_DECORATE_OVER_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::DECORATE_OVER);
}

void DecorateOverProxy::RecvS2CFindRoleData(const msg::S2CFindRoleData& role) {
  if (std::ranges::count(role.fieldMap, kPhotoFrame, &msg::KvIntInt::key) == 0) return;  // others asked
  // Taking the entry out means that one answer serves it once; a later answer for the same role
  // finds nothing to draw.
  const auto entry = waiting_.extract(role.roleId);
  if (!entry) return;
  SetDecoIcon(entry.mapped().EImgPhoto, role.photoFrame, false);
  SetDecoIcon(entry.mapped().EImgPop, role.chatFrame, false);
}

// Taking one off isn't news: the one that is worn in its place is.
void DecorateOverProxy::UpdateDecoMsg(const msg::DecoMsg& deco) {
  const int type = GetDecoType(deco.decoId);
  // Must be worked out before the new grade is stored below. A first grade of 0 counts as gained,
  // since an unowned decoration stands at -1.
  const bool worn = deco.state == 1, gained = deco.grade > GetDecoStarLevel(deco.decoId);
  grades_[deco.decoId] = deco.grade;
  if (worn && type == DecorateKind::kPhoto.type) CurDecoIngPhotoId = deco.decoId;
  if (worn && type == DecorateKind::kPop.type) CurDecoIngPopId = deco.decoId;
  // A message that neither wears nor raises anything is stored without telling the views.
  if (worn || gained) UpdateChildView(type);
}

void DecorateOverProxy::UpdateChildView(int type) {
  for (const DecorateKind* kind : {&DecorateKind::kPhoto, &DecorateKind::kPop}) {
    if (kind->type != type) continue;
    SendNotification(kind->update);
    RedPointMgr::UpdatePoint(kind->redPoint);
  }
  // Sent for any type, even one that matched neither kind above.
  SendNotification(NotificationConstant::ROLE_TITLE_UPDATE);
}

}  // namespace G
