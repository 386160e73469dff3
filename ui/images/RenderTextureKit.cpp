/*
 * Keeps models rendered to textures, called rigs, under keys and hands their textures to the
 * images that ordered them. Take serves an order from a loaded rig, leaves it waiting, or gives it
 * back when no rig exists yet. Fulfil then makes the rig from the arrived model, and Serve fills
 * the waiting images with that key. Release removes orders and rigs alike. The component also
 * fetches files through the thread pool and drives some regular updates.
 */
#include "ui/images/RenderTextureKit.h"

#include "engine/assets/Texture.h"
#include "engine/core/Pool.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/teams/TeamProxy.h"
#include "framework/DataModelManager.h"
#include "net/AliCloudOSS.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/camera/CameraController.h"

namespace G {

void RenderTextureKit::Fields(Binder& b) {
  // The repeated call below finds the method by this name, so the two texts must match.
  b.Op("RepeatTeamMemberLeaveState", &RenderTextureKit::RepeatTeamMemberLeaveState);
}

void RenderTextureKit::Started() { CallEvery("RepeatTeamMemberLeaveState", 10, 1); }

void RenderTextureKit::Frame() {
  DataModelManager::UpdateCaller();
  for (int i = 0; i < Node().ChildCount(); ++i) FaceSceneCamera(*Node().Child(i));
}

void RenderTextureKit::RepeatTeamMemberLeaveState() {
  if (const auto teams = TeamProxy::Instance()) teams->ReportPresence();
}

RoutineHandle RenderTextureKit::DoDelayAction(Action action, float delaySecs) {
  DebugUtil::log(Format("time:{0}", delaySecs), DebugUtil::INFO);
  return engine::After(RefTo(this), delaySecs, [action = std::move(action)] {
    // An empty action is allowed, and the wait then ends without effect.
    if (action) action();
  });
}

void RenderTextureKit::LoadAliyunRes(std::function<void(const std::string&)> LoadedFunction, const std::string& url) {
  // For known content the function is called before this method returns, otherwise in a later
  // frame or at the end of this one.
  if (const auto known = m_DictAliyunRes.find(url); known != m_DictAliyunRes.end())
    return LoadedFunction(known->second);
  // What the caller's function holds stays on the main thread: the pool only gets texts.
  Pool::Run([url] {
    // The capture is evaluated on the pool's thread, so the download happens there. Only the inner
    // function, which touches the map, is handed to the main thread.
    Pool::Hand([url, bytes = AliCloudOSS::Instance().GetObject(url)] {
      // The kit is looked up anew, as it may have gone during the download.
      if (const auto kit = GetInstance()) kit->m_DictAliyunRes[url] = bytes;
    });
  });
  StartRoutine(AwaitAliyunRes(std::move(LoadedFunction), url));
}

// Takes its arguments by value because the coroutine outlives the call that started it.
Routine RenderTextureKit::AwaitAliyunRes(std::function<void(const std::string&)> loaded, std::string url) {
  while (!m_DictAliyunRes.contains(url)) co_await EndOfFrame();
  loaded(m_DictAliyunRes.at(url));
}

RenderTextureKit::Rig RenderTextureKit::GetRoleRenderObject(int roleModel, std::string_view horseID, Vector2 size,
                                                            int dressID) const {
  return GetRoleRenderObjectByKey(RoleKey(roleModel, horseID, size, dressID));
}

RenderTextureKit::Rig RenderTextureKit::GetRoleRenderObjectByKey(std::string_view key) const {
  const auto found = m_DictRenderObj.find(key);
  return found == m_DictRenderObj.end() ? Rig() : found->second;
}

void RenderTextureKit::UpdateSettings(const Rig& rig, const CameraSettingParams& cameraSettings,
                                      const ModelObjectSettingParams& modelSettings) {
  rig->UpdateCameraSettingParams(cameraSettings);
  rig->UpdateModelObjectSettingParams(modelSettings);
}

void RenderTextureKit::ClearAll(int clearFlag) {
  Release([clearFlag](const std::string&, int group) { return group == clearFlag; });
}

void RenderTextureKit::ClearAllTeamModel() {
  // Goes by the key and not by the group, so dressed roles of all groups are released.
  Release([](const std::string& key, int) { return key.find(kDressedRole) != key.npos; });
}

void RenderTextureKit::SetLayer(const Ref<SceneNode>& node) {
  SceneNodeUtil::SetSceneNodeChildLayer(node, LayerNumber(kLayer));
}

void RenderTextureKit::FaceSceneCamera(SceneNode& stage) {
  const auto camera = CameraController::instance ? CameraController::instance->getCurCamera() : nullptr;
  // Half a turn makes the stage look back at the camera: a camera at 30 degrees gives 210. Tilt is
  // left at 0.
  if (camera) stage.Transform().SetEuler({0, camera->Node().Transform().Euler().y + 180, 0});
}

std::string RenderTextureKit::RoleKey(int roleModel, std::string_view horseID, Vector2 size, int dressID) {
  // All that changes the picture is in the key, so equal orders share a rig. Role 3 on horse 7 in
  // dress 2 ends it with "|3|7|2".
  return Format("ROLE_({0}, {1})|{2}|{3}|{4}", size.x, size.y, roleModel, horseID, dressID);
}

Ptr<RenderTextureKit::Order> RenderTextureKit::Take(Order order) {
  order.image->Node().SetActive(false);
  // An image waits for one order at most, so a new one replaces the old. Orders of vanished images
  // go along.
  std::erase_if(waiting_, [&](const Ptr<Order>& old) { return !old->image || old->image == order.image; });
  // This copy of the pointer keeps the order and its key alive while Serve takes it off the list.
  const auto taken = waiting_.emplace_back(New<Order>(std::move(order)));
  const Rig rig = GetRoleRenderObjectByKey(taken->key);
  if (!rig) return taken;
  // With a rig that isn't loaded yet the order just stays on the list. Either way the empty result
  // says that no model is needed.
  if (rig->IsLoaded) Serve(taken->key);
  return {};
}

bool RenderTextureKit::Fulfil(const Ptr<Order>& order, const Ref<SceneNode>& model) {
  // The order may have been replaced, released or already served while its model loaded. Of two
  // orders with one key, the first model serves both and the second is destroyed here.
  if (!order->image || std::ranges::count(waiting_, order) == 0) {
    Destroy(model);
    return false;
  }
  AddRig(*order, model);
  // Comes after AddRig, since Serve expects the key in the map and would throw without it.
  Serve(order->key);
  return true;
}

RenderTextureKit::Rig RenderTextureKit::AddRig(const Order& order, const Ref<SceneNode>& model) {
  const auto rig = New<SceneNodeRenderTexture>(RefTo(&Node()), s_IntCount++, model, order.size);
  rig->clearFlag = order.clearFlag;
  UpdateSettings(rig, order.camera, order.model);
  return m_DictRenderObj[order.key] = rig;
}

bool RenderTextureKit::IsAwaited(std::string_view key) const {
  return std::ranges::any_of(waiting_, [key](const Ptr<Order>& order) { return order->image && order->key == key; });
}

void RenderTextureKit::Serve(const std::string& key) {
  const Rig rig = m_DictRenderObj.at(key);
  rig->IsLoaded = true;
  rig->m_Parent->SetActive(true);
  // Showing a picture runs its hooks, which may order another.
  const auto orders = waiting_;
  // The orders are taken off before any picture is shown, so one placed by a hook isn't removed
  // with them.
  std::erase_if(waiting_, [&](const Ptr<Order>& order) { return order->key == key; });
  for (const auto& order : orders) {
    // Tested inside the loop because a hook of an earlier picture may have destroyed this image.
    if (order->key != key || !order->image) continue;
    order->image->SetTexture(rig->m_RT);
    order->image->NativeSize();
    order->image->Node().SetActive(true);
  }
}

void RenderTextureKit::Release(const std::function<bool(const std::string&, int)>& which) {
  // Waiting orders go too, so a model still on its way is destroyed by Fulfil instead of bringing
  // the rig back.
  std::erase_if(waiting_, [&](const Ptr<Order>& order) { return which(order->key, order->clearFlag); });
  std::erase_if(m_DictRenderObj, [&](const auto& entry) {
    const auto& [key, rig] = entry;
    const bool released = which(key, rig->clearFlag);
    if (released) rig->Dispose();
    return released;
  });
}

}  // namespace G
