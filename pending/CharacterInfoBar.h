#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class Character;

class CharacterInfoBar : public Component {
 public:
  Ref<Character> character;
  Ref<Component> gradientAssembly;

  Ref<Image> chatMsgBg;

  void ShowChatMsg(const std::string& /*chatMsg*/, float /*time*/, int /*headOffset*/, const std::string& /*voice*/) {}
  void SetHorseNameHeight(int /*height*/) {}
  void SetRumorSymbolState(bool /*value*/) {}
  void init() {}
  void Update() {}
  void InitInfoBar() {}
  void InitHeroBarPos() {}
  void UpdateBarPos() {}
  void SetHpValue(int /*hp*/) {}
  void SetRobotHpBar() {}
  void SetHpBarIsShow(bool /*isShow*/) {}
  void SetTxtName(const std::string& /*nameStr*/) {}
  void ShowOrHideTxtName(bool /*visibel*/) {}
  void SetTitleName(int /*title*/, const std::string& /*name*/) {}
  void SetfunctionName(const Str& /*functionName*/) {}
  void SetWuXueLevelImg(int /*level*/) {}
  void SetCareerIcon(int /*clanId*/) {}
  void SetTeamIcon(bool /*isShow*/) {}
  void ShowIconByName(std::string_view /*iconName*/, bool /*isShow*/) {}
  void ShowChatMsg(const std::string& /*chatMsg*/, float /*time*/, float /*headOffset*/, const Str& /*voice*/) {}
};

}  // namespace G
