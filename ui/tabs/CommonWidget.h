#pragma once

#include "engine/scene/SceneNode.h"
#include "engine/widgets/Image.h"

namespace G {

// Describes a button that a window makes at run time.
struct CommonWidgetBtnData {
  int m_id = -1;
  std::function<void(const Ref<SceneNode>& button, int id)> m_actOnClicked;  // may be set later
  std::string m_buttonName = "Button";
  Vector2 m_buttonSize{180, 70};

  bool m_showWords = true;
  std::string m_words, m_fontPath = "Font/FZZYJT";
  int m_wordsSize = 24;

  bool m_showButtonBgImg = true;
  Image::Type m_bgImgType = Image::Type::Sliced;
  Vector2 m_bgImgSize{180, 70};
  std::string m_bgAltasPath = "YUL2SpriteSheet/Common", m_bgNamePath = "nui_btn_gongneng_02_1",
              m_bgObjName = "BackGround";

  bool m_showPreImage = false;  // a picture in front of it
  Image::Type m_preImgType = Image::Type::Simple;
  Vector2 m_preImgSize;
  std::string m_preAltasPath, m_preNamePath, m_preObjName = "PreImage";
};

struct CommonWidgetUIBtnData : CommonWidgetBtnData {
  CommonWidgetUIBtnData() {
    m_bgAltasPath = "SpriteSheet/common_ui";
    m_bgNamePath = "img_mid_btn_0";
  }
};

// Each sits on a button of its kind.
class CommonButtonData : public Component {
 public:
  Ptr<CommonWidgetBtnData> M_Cwbd = New<CommonWidgetBtnData>();
};

class CommonButtonUIData : public Component {
 public:
  Ptr<CommonWidgetUIBtnData> M_Cwbd = New<CommonWidgetUIBtnData>();
};

class CommonWidget {
 public:
  // For the caller to place.
  static Ref<SceneNode> CreateCommonButton(const Ptr<CommonWidgetBtnData>& data);
  // Calls back the record that sits on the button, if there is one.
  static void OnButtonClicked(const Ref<SceneNode>& button);
};

}  // namespace G
