#pragma once

#include "framework/ModelProxy.h"
#include "hud/unlock/Window_ID.h"
#include "util/Cell.h"

namespace G {

class ByteArray;
struct ElfPo;
struct ElfSubTitlePo;

// One line of the dialogue with the help assistant.
struct HeadDataElf {
  Str name, icon, des;
  bool bP1 = false;  // said by the player
};

// The help assistant: its topics and answers, the line to the game master, and the jump to a window by id.
class ElfProxy : public PlainProxy {
 public:
  static Ref<ElfProxy> Instance();
  ElfProxy() : PlainProxy("ElfProxy") {}

  // Who comes from the sources of an item passes {source, item} or {source, item, count}: the shops read it.
  static void OpenUIByID(int id, const std::vector<int>& args = {});
  static void OpenUIByID(Window_ID id) { OpenUIByID(static_cast<int>(id)); }
  static void JumpToActivity(int activityId);

  static std::vector<Row<ElfPo>> GetListElfPo();  // the topics of the role's level
  static bool BShowElfSubTitlePo(Row<ElfSubTitlePo> po);
  static std::vector<std::string> GetSubTitleDesList(Row<ElfPo> po);    // the headings of a topic
  static std::vector<std::vector<int>> GetSutTitleList(Row<ElfPo> po);  // the questions under each heading
  HeadDataElf Reply(const HeadDataElf& question);
  static std::string GetStringByCMDID(int id);  // a live value inside an answer

  static void SendRequest(const Str& title, const Str& desc, const Str& name, const Str& content);
  static void RefreshGMView();

 private:
  static bool InLevelRange(Cell range);
  static std::string ServerDate();
  void Init();
  Row<ElfSubTitlePo> Answer(const Str& key) const;

  std::map<std::string, Row<ElfSubTitlePo>> Dic_Key_ElfSutTitlePo;
};

}  // namespace G

namespace Message {

class ElfMessage {
 public:
  static void CMD_FRIENDLY_GM(G::ByteArray&) { G::ElfProxy::RefreshGMView(); }
};

}  // namespace Message
