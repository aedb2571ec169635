#pragma once
// What most files of the game read, compiled once: the libraries, and the most common headers of the engine and of
// the lower floors.

#include "engine/Precompiled.h"

#include <future>

#include <boost/intrusive/list.hpp>

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/References.h"
#include "engine/content/Templates.h"
#include "engine/content/Texts.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Present.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/DateTime.h"
#include "engine/data/Format.h"
#include "engine/data/JsonText.h"
#include "engine/data/NumberText.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Group.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "engine/staging/Camera.h"
#include "game/app/persist/KeptWait.h"
#include "game/ui/panels/Translation.h"
