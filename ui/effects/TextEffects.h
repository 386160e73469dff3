#pragma once

#include "engine/assets/Font.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Records.h"
#include "util/Names.h"

namespace G {

// Lets a row of letters hop one after another, again and again.
class TxtAni : public Component {
 public:
  std::vector<Ref<SceneNode>> m_Objs;
  int m_InitYPos = 0, m_Offset = 15;

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override { StopRoutines(); }

 private:
  engine::Routine Hop();
};

// Has the texts below it drawn anew after the glyphs of their font have moved.
class UIFontDirty : public Component {
 protected:
  void Enabled() override;
  void Disabled() override;
  void LateFrame() override;

 private:
  void Rebuilt(const Ref<Font>& font);

  std::set<Ref<Font>> dirtyFonts;
};

// Underlines the text beside it and makes it clickable.
class UnderLineText : public Component {
 public:
  void CreateLink(std::function<void()> onClickBtn, float height);
};

// An outline on the image beside it that fades in and then pulses.
class OutLine : public Component {
 public:
  void SetOutLineMaterial(bool isLoop);  // isLoop: pulses at once

 protected:
  void Created() override;
  void Frame() override;

 private:
  Ref<Material> _mat;
  float _a = 0, _v = 0.01f;
  bool _isLoop = false;
};

// An outline of a text that swells and shrinks.
class OutLineEffect : public engine::Outline {
 protected:
  void Frame() override;

 private:
  float _effectDistance = 5, _changeValue = 0.2f;
};

}  // namespace G
