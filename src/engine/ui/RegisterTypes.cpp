/*
 * Registers the interface's component types in one call, together with those for sound, collision,
 * rigid bodies and text meshes.
 */
#include "engine/Collider.h"
#include "engine/audio/AudioSource.h"
#include "engine/render/Renderer.h"
#include "engine/text/TextMesh.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Lists.h"
#include "engine/ui/Motion.h"

namespace engine {

// A component type gets registered here only through a line of its own, so a new one has to be
// added to the list.
void Interface::RegisterTypes() {
    REGISTER(AudioSource);
    REGISTER(Button);
    REGISTER(Canvas);
    REGISTER(CanvasGroup);
    REGISTER(CanvasScaler);
    REGISTER(Collider);
    REGISTER(ColumnLayout);
    REGISTER(ContentFitter);
    REGISTER(Dropdown);
    REGISTER(GridLayout);
    REGISTER(Image);
    REGISTER(InputField);
    REGISTER(LayoutElement);
    REGISTER(ListView);
    REGISTER(PanelAnimation);
    REGISTER(RawImage);
    REGISTER(RectMask);
    REGISTER(RectTransform);
    REGISTER(RecycledList);
    REGISTER(RigidBody);
    REGISTER(RowLayout);
    REGISTER(ScrollRect);
    REGISTER(Scrollbar);
    REGISTER(Slider);
    REGISTER(Text);
    REGISTER(TextMesh);
    REGISTER(Toggle);
    REGISTER(ToggleGroup);
    // The renderer types have their own function, which is called from here so that one call
    // covers both groups.
    RegisterRenderers();
}

}  // namespace engine
