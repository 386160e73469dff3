/*
 * Turns notifications into one loading screen, which the first caller of showView opens and
 * loadingSceneView holds until Close. Game data, scene changes and small tips may open it; the
 * notes about a single file only touch a screen that is already there. Close leaves the screen up
 * while a scene is loading, so whoever wants it gone must send the note after the load has ended.
 */
#include "boot/LoadingSceneMediator.h"

#include "boot/BootNotes.h"
#include "boot/LoadingSceneView.h"
#include "boot/OwnNotes.h"
#include "config/KLocalization.h"
#include "config/NewItemProxy.h"
#include "config/records/LoadingWordPo.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Random.h"
#include "engine/device/Screen.h"
#include "engine/widgets/Image.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/channels/HvsdkGameHandler.h"
#include "resource/bundles/AssetProxy.h"
#include "resource/bundles/SceneLoader.h"
#include "ui/UIManager.h"
#include "ui/UiNotes.h"
#include "util/Text.h"

namespace G {

LoadingSceneMediator::LoadingSceneMediator() : Mediator("LoadingSceneMediator") {
  On(NotificationConstant::SHOW_LOADING_GAME_DATA, &LoadingSceneMediator::ShowGameData);
  On(NotificationConstant::SHOW_LOADING_SCENE_VIEW, &LoadingSceneMediator::ShowScene);
  On(NotificationConstant::CLOSE_LOADING_SCENE_VIEW, &LoadingSceneMediator::Close);
  On(NotificationConstant::SHOW_LOADING_ONE_FILE, &LoadingSceneMediator::ShowOneFile);
  On(NotificationConstant::SHOW_LOADING_ONE_FILE_NAME, &LoadingSceneMediator::EmptyOneFile);
  On(NotificationConstant::SHOW_LOADING_ONE_FILE_PROCESS, &LoadingSceneMediator::FillOneFile);
  On(NotificationConstant::SHOW_LOADING_GAME_SMALL_TIP, &LoadingSceneMediator::ShowSmallTip);
}

void LoadingSceneMediator::ShowGameData(const std::string& body) {
  // Some senders leave the percent out: then there is no progress to show.
  const auto bar = body.find('|');
  // "Patching|42" gives the caption "Patching" and 42 percent. What isn't a number counts as 0 and
  // is dropped below, without opening the screen.
  if (bar == body.npos) return;
  const int percent = text::TryInt(std::string_view(body).substr(bar + 1)).value_or(0);
  if (percent < 1) return;
  showView();
  if (loadingSceneView) loadingSceneView->setProcessInfo(body.substr(0, bar), percent);
}

void LoadingSceneMediator::ShowScene() {
  showView();
  // Replaces the picture that showView has just set, or draws a new one for a screen that was
  // already up.
  if (loadingSceneView) setBG(LoadingType::scene);
  SendNotification(NotificationConstant::HIDE_JINGMAI_PANEL_EFFECT);
}

// The fraction is cut off: 42.9 shows as 42. Each opened screen draws one tip and keeps it, so the
// caption doesn't change with every step of the progress.
void LoadingSceneMediator::ShowSmallTip(float percent) {
  showView();
  if (loadingSceneView) loadingSceneView->setProcessInfo(GetRandomSmallTip(), static_cast<int>(percent));
  isNeedResetSmallTip = false;
}

// Does nothing if the screen is up. ShowUI may yield nothing, which is why the callers test
// loadingSceneView again afterwards.
void LoadingSceneMediator::showView() {
  if (loadingSceneView) return;
  isNeedResetSmallTip = true;
  loadingSceneView =
      UIManager::ShowUI<LoadingSceneView>({.path = LoadingSceneView::kTemplate, .layer = CanvasLayerOption::Loading});
  if (!loadingSceneView) return;
  SendNotification(NotificationConstant::CLOSE_DARKVIEW);
  setBG(LoadingType::none);
}

void LoadingSceneMediator::setBG(LoadingType type) {
  // The upper end is left out, as the index drawn in GetRandomSmallTip also relies on: scenes get
  // normal0 to normal2, everything else normal0.
  const int number = type == LoadingType::scene ? engine::Random::Int(0, 3) : 0;
  std::string picture = "LoadingBg/normal" + std::to_string(number);
  const std::string edition = HvsdkGameHandler::EditionPicture();
  // An edition's picture beats all others. Otherwise the shape decides: 1024 by 768 is 1.33 and
  // takes the pad picture, 1920 by 1080 is 1.78 and keeps the numbered one.
  if (!edition.empty()) {
    picture = edition;
  } else if (static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height()) < 1.5f) {
    picture = "LoadingBg/pad/pad_wudu";
  }
  loadingSceneView->UpdateBgImg(ResourcesMgr::Load<Sprite>(picture));
}

void LoadingSceneMediator::Close() {
  DebugUtil::log(
      std::string("响应 关闭加载场景界面 isLoadingSene:") + (SceneLoader::isLoadingSene() ? "True" : "False"),
      DebugUtil::INFO);
  // During a scene load the screen stays, yet the note at the end goes out either way.
  if (!SceneLoader::isLoadingSene() && loadingSceneView) {
    // The login still shows the picture of an edition.
    if (HvsdkGameHandler::EditionPicture().empty()) loadingSceneView->UnLoadLastSprite();
    // A screen the UIManager doesn't know is destroyed by its node. Clearing the reference
    // afterwards lets the next showView open a fresh one.
    if (UIManager::HasView("LoadingSceneView")) {
      UIManager::HideUI("LoadingSceneView");
    } else {
      Destroy(RefTo(&loadingSceneView->Node()));
    }
    loadingSceneView = nullptr;
  }
  SendNotification(NotificationConstant::SHOW_JINGMAI_PANEL_EFFECT);
}

void LoadingSceneMediator::ShowOneFile(bool isShow) {
  if (loadingSceneView) loadingSceneView->ShowOrHideOneFile(isShow);
}

// Runs when a file's name is announced: the bar starts again from 0.
void LoadingSceneMediator::EmptyOneFile() { FillOneFile(0); }

void LoadingSceneMediator::FillOneFile(float part) {
  if (loadingSceneView) loadingSceneView->hot_progressBar->SetFillAmount(part);
}

const std::string& LoadingSceneMediator::GetRandomSmallTip() {
  if (!isNeedResetSmallTip) return recentSmallTips;
  const auto role = Facade::Proxy<RoleInfoProxy>();
  // Without a role the level is 0, so only tips that need no level qualify. At level 30, one that
  // needs 30 is in and one that needs 31 is out.
  const int level = role ? role->roleBaseInfo->level : 0;
  std::vector<int> texts;
  for (const auto& word : All<LoadingWordPo>()) {
    if (word->needLv <= level) texts.push_back(word->tips);
  }
  // With no fitting tip the caption is empty, and no index is drawn from an empty list.
  recentSmallTips =
      texts.empty()
          ? ""
          : KLocalization::GetLocalString(texts.at(engine::Random::Int(0, static_cast<int>(texts.size())))).Text();
  return recentSmallTips;
}

}  // namespace G
