/*
 * Declares the notifications by which the wuxue views are shown, closed and refreshed, and the
 * structs that some of them carry. The type in each Notification fixes what goes with it: nothing,
 * a node, an index, a number or a struct.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {
// A declaration is enough, since BookForSlot holds only a Ptr to it. Code that reads the book
// needs the full type.
struct WuXueVo;

// A new book, and the empty slot that it is offered for.
struct BookForSlot {
  Ptr<WuXueVo> book;
  int slot;
};

// The books that a host wants on the parcel page.
enum class WuXueParcelKind { Inner, Outer };
// A notification carries a single payload, so the node and the kind of books travel together in
// one struct.
struct WuXueParcelPage {
  Ref<SceneNode> page;
  WuXueParcelKind kind;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<BookForSlot> GET_WUXUE{"GET_WUXUE"};
inline constexpr Notification<GlobalPanelEnum::WuXuePanelIndex> SHOW_WUXUE_PANEL_VIEW{"SHOW_WUXUE_PANEL_VIEW"};
inline constexpr Notification<> HIDE_WUXUE_PANEL_VIEW{"HIDE_WUXUE_PANEL_VIEW"};
inline constexpr Notification<> REFRESH_STAR_OR_XIUWEI_MASTER_VIEW{"REFRESH_STAR_OR_XIUWEI_MASTER_VIEW"};
// This one carries a node, while its CLOSE counterpart carries nothing, so a listener has to keep
// for itself what it needs for closing. The ASSEMBLE, SUIT and WUXUECOLLECT pairs below are built
// alike.
inline constexpr Notification<Ref<SceneNode>> SHOW_WAIGONG_WUXUE_STUDY_VIEW{"SHOW_WAIGONG_WUXUE_STUDY_VIEW"};
inline constexpr Notification<> CLOSE_WAIGONG_WUXUE_STUDY_VIEW{"CLOSE_WAIGONG_WUXUE_STUDY_VIEW"};
inline constexpr Notification<> CLOSE_WAIGONG_WUXUE_UNDERSTAND_VIEW{"CLOSE_WAIGONG_WUXUE_UNDERSTAND_VIEW"};
inline constexpr Notification<> HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW{"HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW"};
inline constexpr Notification<> REFRESH_WUXUE_SLOT_INFO{"REFRESH_WUXUE_SLOT_INFO"};
inline constexpr Notification<> REFRESH_SET_QUICK_WUXUE_STUDY{"REFRESH_SET_QUICK_WUXUE_STUDY"};
inline constexpr Notification<> HIDE_XIUWEI_VIEW{"HIDE_XIUWEI_VIEW"};
inline constexpr Notification<> UPDATE_NEIGONGASSEMBLE_VIEW{"UPDATE_NEIGONGASSEMBLE_VIEW"};
inline constexpr Notification<> UPDATE_WUXUE_BAG{"UPDATE_WUXUE_BAG"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WAIGONG_ASSEMBLE_VIEW{"SHOW_WAIGONG_ASSEMBLE_VIEW"};
inline constexpr Notification<> CLOSE_WAIGONG_ASSEMBLE_VIEW{"CLOSE_WAIGONG_ASSEMBLE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUXUE_SUIT_VIEW{"SHOW_WUXUE_SUIT_VIEW"};
inline constexpr Notification<> CLOSE_WUXUE_SUIT_VIEW{"CLOSE_WUXUE_SUIT_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_WUXUECOLLECT_VIEW{"SHOW_WUXUECOLLECT_VIEW"};
inline constexpr Notification<> CLOSE_WUXUECOLLECT_VIEW{"CLOSE_WUXUECOLLECT_VIEW"};
// A bare int, so the compiler can't tell a wrong kind of number from the right one; sender and
// listener have to agree on it.
inline constexpr Notification<int> SHOW_CHOOSE_WUXUE_VIEW{"SHOW_CHOOSE_WUXUE_VIEW"};
inline constexpr Notification<WuXueParcelPage> SHOW_WUXUE_PARCEL_VIEW{"SHOW_WUXUE_PARCEL_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<> HIDE_WUXUEREPLACE_VIEW{"HIDE_WUXUEREPLACE_VIEW"};

}  // namespace G::NotificationConstant
