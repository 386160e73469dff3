#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace engine {
class Animator;
class Image;
class Text;
class Texture;
}  // namespace engine

namespace G {

struct BuffPo;
class ITriggerTask;
struct ItemVO;
struct NewItemPo;
struct NewMonsterPo;
class Character;
class NewTaskFinishCondi;

// Who makes the nodes of a chain keeps them.
struct ILinkNode {
  virtual ~ILinkNode() = default;
  virtual ILinkNode* GetNext() const = 0;
  virtual void SetNext(ILinkNode* value) = 0;
  virtual ILinkNode* GetPrev() const = 0;
  virtual void SetPrev(ILinkNode* value) = 0;
};

// Small helpers that nearly every feature shares.
struct KitLite {
  // An earlier neighbour is left out, not linked again.
  static void AddNext(ILinkNode& source, ILinkNode& value);
  static void AddPrev(ILinkNode& source, ILinkNode& value);
  static void Remove(ILinkNode& source);  // which keeps its own links
  template <std::ranges::common_range Items>
  static std::vector<std::ranges::range_value_t<Items>> ToList(const Items& coll) {
    return {coll.begin(), coll.end()};
  }
  // The elements that pass, each taken as a T.
  template <class T>
  static std::vector<T> Filter(const std::vector<Any>& list, const std::function<bool(const T&)>& filterAction) {
    std::vector<T> passed;
    for (const Any& element : list) {
      if (T value = element.As<T>(); filterAction(value)) passed.push_back(std::move(value));
    }
    return passed;
  }

  // Tells at once whether the screen is at least twice as wide as high.
  static void SetAbnormalScreenFunc(const std::function<void(bool wide)>& fun);
  // What both cameras see, the second in front; also written to "Screenshot.png" in the client's own folder.
  static Ref<engine::Texture> CaptureCamera(const Ref<Camera>& camera, const Ref<Camera>& camera1, const Rect& rect);
  static void SetImageGray(const Ref<engine::Image>& img, bool value);
  static void SetGray(const Ref<engine::Image>& img, bool value) { SetImageGray(img, value); }
  static void SetImagesGray(const Ref<SceneNode>& Container, bool value);  // all below, hidden ones too
  static void SetGrayAll(const Ref<SceneNode>& container, bool value) { SetImagesGray(container, value); }
  static void SetTextAndResize(const Ref<engine::Text>& t, std::string_view value);  // as high as the text
  // Cut with "..." where it reaches the width.
  static void SetShortText(const Ref<engine::Text>& t, std::string_view value, float preferredWidth);
  static Vector3 ParseVector3(std::string_view value, char split);

  static constexpr int LgLv = 2147483647;
  static bool IsLevelOver(int level) { return level > LgLv; }
  static std::string GetLevelString(int level, bool isShowLevel);  // rank and level within it
  static std::string GetLevelStringWithColor(int level, std::string_view /*addstr*/ = {}) {
    return std::to_string(level);
  }

  // "01:05", or with unit words. The hours of HF are left out when there are none, its minutes too.
  static std::string GetTimeFormatFS(int time, bool isChinese);
  static std::string GetTimeFormatHFS(int time, bool isChinese);
  static std::string GetTimeFormatHF(int time, bool isChinese);
  // With unit words; the bits of `All` ask for days 1, hours 2, minutes 4 and seconds 8.
  static std::string GetTimeFormatDHMS(int time, int All);

  static std::string GetQualityColorText(int quality, std::string_view str);
  static std::string GetQualityColorText2(int quality, std::string_view str);
  static std::string GetBuffShortName(Row<BuffPo> po);
  // Tables write "(color=#ff0000)" and "\n" for tags and line breaks.
  static std::string ParseColorString(std::string_view str);
  // The names of the days in "1|3|5".
  static std::string getOpenTime(std::string_view weekDay);
  static std::string getOpenTimeInShort(std::string_view weekDay);

  static std::string_view GetCareerIconName(int career);
  static std::string_view GetCampStr(int camp) { return camp == 2 ? "main_headringred" : "main_headringblue"; }
  // Refined equipment bears the title of its level.
  static std::string GetItemName(Row<NewItemPo> po, const Ptr<ItemVO>& itemVo = {});
  // The largest number when the table tells none.
  static std::int64_t GetMonsterMaxHp(Row<NewMonsterPo> monsterpo);
  static bool IsSSDExperienceCopy();  // in the trial dungeon

  // Nothing happens when the controller can't be loaded or the model is gone when it comes.
  static void UpdateModelAniCtrl(const Ref<SceneNode>& model, int resID, std::function<void()> loaded = {});
  static void UpdatePlayerAniCtrl(const Ref<engine::Animator>& animator, const Ref<Character>& character, int resID);

  static void StartTriggerTaskItemImplByManuallyClick(const Ptr<ITriggerTask>& task);
  // Who follows the captain doesn't walk to a quest: says so and answers true.
  static bool NeedBreakTaskByManuallyClick(const Ptr<NewTaskFinishCondi>& condi);
  static bool IsCamouflageMainLineTask(const Ptr<ITriggerTask>& task);
};

}  // namespace G
