/*
 * Connects this layer to the engine: it registers component classes for scene files, then sets two
 * callbacks. One advances the routines and saves the preferences, the other passes the sounds of
 * panel animations to AudioManager.
 */
#include "core/RegisterCore.h"

#include "core/AudioManager.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/scene/Placement.h"
#include "core/scene/SceneFades.h"
#include "core/scene/SceneScripts.h"
#include "core/ui/ContentLayout.h"
#include "core/ui/ControlHelpers.h"
#include "core/ui/DensityComponents.h"
#include "core/ui/GUIProgressBar.h"
#include "core/ui/MessageDialog.h"
#include "core/ui/ResponsiveLayout.h"
#include "core/ui/TabStrip.h"
#include "core/ui/TextSizeGroup.h"
#include "engine/App.h"
#include "engine/ui/Motion.h"

void RegisterCore() {
    // A new component class of this layer needs its own line here before scene files can use it.
    // The list is in alphabetical order.
    REGISTER(ActivateChildren);
    REGISTER(ActivatedScript);
    REGISTER(AlignWithCornerOfScreen);
    REGISTER(AnimatedButton);
    REGISTER(AspectFill);
    REGISTER(AspectFitMaxWidth);
    REGISTER(BroadcastClick);
    REGISTER(CanvasGroupCopyAlpha);
    REGISTER(ChildContentSizeFitter);
    REGISTER(ChoiceButtons);
    REGISTER(CopyHeight);
    REGISTER(DelayedDestroy);
    REGISTER(DelayedLoadScene);
    REGISTER(DensityAnchors);
    REGISTER(DensityCanvasScaler);
    REGISTER(DensityLayoutElement);
    REGISTER(DensitySplit);
    REGISTER(DensityVisibility);
    REGISTER(DestroyObject);
    REGISTER(DisableSelfEvent);
    REGISTER(ExclusiveRender);
    REGISTER(FadeInScene);
    REGISTER(FadeOutScene);
    REGISTER(GUIProgressBar);
    REGISTER(InputFieldAlphanumericAndSpace);
    REGISTER(InteractableImage);
    REGISTER(LayoutChildren);
    REGISTER(LoadSceneWorkaround);
    REGISTER(MatchOrExpandCanvas);
    REGISTER(MessageDialog);
    // Scenes bring their own Music, so it is listed; AudioManager isn't, because Instance creates
    // it in code.
    REGISTER(Music);
    REGISTER(ParticleSystemFixer);
    REGISTER(PlaySound);
    REGISTER(PopIn);
    REGISTER(ResponsiveGrid);
    REGISTER(RightOf);
    REGISTER(RowHeightFromCell);
    REGISTER(ScreenAnchor);
    REGISTER(SetToUICamera);
    REGISTER(SetToWorldCamera);
    REGISTER(ShrinkToFitWidth);
    REGISTER(StretchToFill);
    REGISTER(SwipeArea);
    REGISTER(SwitchUICameras);
    REGISTER(TabStrip);
    REGISTER(TextAlignToTop);
    REGISTER(TextParagraphMargin);
    REGISTER(TextSizeGroup);
    REGISTER(TexturePan);
    REGISTER(WidthVisibility);
    // The delayed sounds of AudioManager are such routines too, so they depend on this callback.
    // Routines run before the save, so the preferences they change are included in it.
    engine::App::Get().runRoutines = [] {
        CoroutineManager::Update();
        GamePrefs::Save();  // what the frame before has changed, too
    };
    // The lambda fills in the default volume, pitch and delay of PlaySound, which a plain function
    // pointer would lose.
    engine::PanelAnimation::playSound = [](const std::string& name) { AudioManager::PlaySound(name); };
}
