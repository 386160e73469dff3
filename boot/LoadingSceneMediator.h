#pragma once

#include "framework/Mediator.h"

namespace G {

class LoadingSceneView;

// Shows the loading screen while the client starts, patches, logs in or changes scenes.
class LoadingSceneMediator : public Mediator {
 public:
  LoadingSceneMediator();

 private:
  enum class LoadingType { none, scene };

  void ShowGameData(const std::string& body);  // "caption|percent"
  void ShowScene();
  void Close();
  void ShowOneFile(bool isShow);
  void EmptyOneFile();
  void FillOneFile(float part);
  void ShowSmallTip(float percent);

  void showView();
  void setBG(LoadingType type);
  const std::string& GetRandomSmallTip();

  Ref<LoadingSceneView> loadingSceneView;
  bool isNeedResetSmallTip = true;
  std::string recentSmallTips;
};

}  // namespace G
