#pragma once

#include "engine/scene/Component.h"
#include "features/companions/QTRecruitProxy.h"

namespace G {

class ExtendImage;

// One of the two kinds of recruiting: once or ten times, for tokens or for nothing.
struct TorvinRecruitCard : Component {
  Ref<Text> txtFree, txtOne, txtTen;
  Ref<ExtendImage> imgOne, imgTen;
  Ref<Button> btnOne, btnTen;
  Ref<SceneNode> redPoint;

  void Show(QTRecruitProxy::Kind kind);
  void Fields(Binder& b) override;

 private:
  static std::string FreeText(QTRecruitProxy::Kind kind);
};

// The recruiting of companions, the scripture, and the recruitment event.
struct TorvinRecruitPage : Component {
  Ref<TorvinRecruitCard> common, super;

  Ref<Text> txtScripture, txtGrade, txtNext;
  Ref<SceneNode> conditions, condition, cost;
  Ref<Button> btnUp;

  Ref<SceneNode> event, noEvent, ranking, rank;
  Ref<Text> txtHero, txtDesc, txtTime, txtScore;
  Ref<Button> btnAward;

  Ref<SceneNode> result, gains, gain;
  Ref<Button> btnResultOk;

  void Show();
  void ShowResult(const List<std::string>& awards);
  void Fields(Binder& b) override;

 protected:
  void Created() override;
  void Frame() override;

 private:
  void ShowScripture();
  void ShowEvent();
};

}  // namespace G
