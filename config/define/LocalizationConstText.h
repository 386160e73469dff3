/*
 * Holds Chinese texts compiled into the program, so dialogs for quitting, network errors and
 * resource downloads can be shown with no table loaded. Despite the `_Key` ending, the value is
 * the text itself and must not be passed to a lookup. Since these are char arrays, `sizeof` counts
 * bytes and the closing zero: the two characters of the first text take 7 in UTF-8, not 2.
 */
#pragma once

namespace G {

// What start-up and patching show before the language tables are there.
struct LocalizationConstText {
  static constexpr char LO_T_21800006_Key[] = "取消";
  static constexpr char LO_T_21800088_Key[] = "是否确认退出游戏？";
  static constexpr char LO_T_21800089_Key[] = "确定";
  // From here to ..099, and again at ..103 and ..105, the texts are successive lines of Li Bai's
  // poem "Xia Ke Xing". Messages sit between them, so a loop over the numbers would mix verse and
  // errors.
  static constexpr char LO_T_21800090_Key[] = "赵客缦胡缨";
  static constexpr char LO_T_21800091_Key[] = "吴钩霜雪明";
  static constexpr char LO_T_21800092_Key[] = "银鞍照白马";
  static constexpr char LO_T_21800093_Key[] = "飒沓如流星";
  static constexpr char LO_T_21800094_Key[] = "十步杀一人";
  static constexpr char LO_T_21800095_Key[] = "千里不留行";
  static constexpr char LO_T_21800096_Key[] = "事了拂衣去";
  static constexpr char LO_T_21800097_Key[] = "深藏身与名";
  static constexpr char LO_T_21800098_Key[] = "闲过信陵饮";
  static constexpr char LO_T_21800099_Key[] = "脱剑膝前横";
  static constexpr char LO_T_21800100_Key[] = "江湖";
  static constexpr char LO_T_21800101_Key[] = "网络错误";
  static constexpr char LO_T_21800102_Key[] = "网络连接错误，请检查网络设置后重新启动游戏重试！";
  static constexpr char LO_T_21800103_Key[] = "将炙啖朱亥";
  static constexpr char LO_T_21800104_Key[] = "版本比对失败，请确认网络重新开始游戏";
  static constexpr char LO_T_21800105_Key[] = "持觞劝侯嬴";
  static constexpr char LO_T_21800106_Key[] = "开始下载更新资源";
  static constexpr char LO_T_21800107_Key[] = "重新下载更新资源";
  static constexpr char LO_T_21800108_Key[] = "放弃下载";
  static constexpr char LO_T_21800109_Key[] = "放弃下载，请退出游戏以后再试！";
  static constexpr char LO_T_21800110_Key[] = "游戏更新失败";
  static constexpr char LO_T_21800111_Key[] = "游戏资源版本更新失败，请检查网络设置后重新启动游戏重试！";
  static constexpr char LO_T_21800112_Key[] = "代码已经更新,是否确认退出游戏？";
  static constexpr char LO_T_21800113_Key[] = "正在下载更新资源";
  static constexpr char LO_T_21800114_Key[] = "资源下载";
  static constexpr char LO_T_21800115_Key[] = "需要等待游戏资源下载完成才能下一个场景，是否现在开始下载资源？";
  static constexpr char LO_T_21800116_Key[] = "下载失败，请检查网络连接是否正常！是否继续下载";
  // Ends in "0/", so it reads whole only with a total appended; the next text ends in a space and
  // takes the full progress.
  static constexpr char LO_T_21800117_Key[] = "开始下载资源: 0/";
  static constexpr char LO_T_21800118_Key[] = "开始下载资源: ";
};

}  // namespace G
