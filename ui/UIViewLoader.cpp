/*
 * Copies templates into nodes and loads them asynchronously, handing the loaded template itself,
 * not a copy, to the callback.
 */
#include "ui/UIViewLoader.h"

#include "engine/canvas/UiRect.h"
#include "resource/bundles/SceneLoader.h"

namespace G {

Ref<SceneNode> UIViewLoader::Copy(const Ref<SceneNode>& source) {
  if (!source) return {};
  const auto copy = SceneNode::Copy(source);
  copy->SetName(source->Name());
  return copy;
}

Ref<SceneNode> UIViewLoader::Make(const Ref<SceneNode>& obj, const Ref<SceneNode>& parent) {
  const auto copy = Copy(obj);
  if (!copy) return {};
  copy->SetActive(true);
  copy->SetParent(parent);
  copy->NeedRect().SetAnchored3D({});
  copy->Transform().SetLocalScale({1, 1, 1});
  return copy;
}

void UIViewLoader::LoadUIViewAsync(std::string_view path, std::function<void(const Ref<SceneNode>& obj)> callFunc) {
  // The path becomes a string of its own, because the routine outlives this call and the caller's
  // text may not.
  Instance()->StartRoutine(Load(std::string(path), std::move(callFunc)));
}

engine::Routine UIViewLoader::Load(std::string path, std::function<void(const Ref<SceneNode>& obj)> callFunc) {
  while (SceneLoader::isLoadingSene()) co_await engine::NextFrame();
  const auto request = engine::Assets::LoadAsync<SceneNode>(path);
  co_await request;
  // Called also when nothing was found, so whoever waits can stop waiting.
  callFunc(request->Get<SceneNode>());
}

}  // namespace G
