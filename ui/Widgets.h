#pragma once

// What the source of nearly every window needs. Headers do without it: util/Names.h declares the widgets.
#include "config/KLocalization.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "ui/helpers/Rows.h"
#include "ui/images/ExtendImage.h"
#include "ui/images/SpriteManager.h"
#include "ui/input/PointerClickListener.h"
#include "util/Format.h"
