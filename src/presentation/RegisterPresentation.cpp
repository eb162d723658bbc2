/*
 * Registers the component classes of this layer by name and connects the card catalogue to the
 * localized filter names. A component class that is new here needs a line of its own, and the list
 * is kept in alphabetical order.
 */
#include "presentation/RegisterPresentation.h"

#include "cardmodel/CardCatalogue.h"
#include "presentation/BasicCardObjectFactory.h"
#include "presentation/CardFaces.h"
#include "presentation/CardTest.h"
#include "presentation/FilterText.h"
#include "presentation/ProfilerTests.h"
#include "presentation/effects/CardOutline.h"
#include "presentation/effects/DontRenderIfMoving.h"
#include "presentation/effects/FoilEffect.h"
#include "presentation/effects/ParticleTiming.h"
#include "presentation/effects/TextureEffects.h"

void RegisterPresentation() {
    REGISTER(AnimateAndEmit);
    REGISTER(BasicCard);
    REGISTER(BasicCardObjectFactory);
    REGISTER(CardComposite);
    REGISTER(CardFaceSlot);
    REGISTER(CardFaces);
    REGISTER(CardFrontLink);
    REGISTER(CardHighlight);
    REGISTER(CardOutline);
    REGISTER(CardTest);
    REGISTER(DelayedCreate);
    REGISTER(DelayedEmit);
    REGISTER(DelayedLoadTexture);
    REGISTER(DontRenderIfMoving);
    REGISTER(DustParticles);
    REGISTER(EmitAndDestroy);
    REGISTER(FaceRenderer);
    REGISTER(FadeOutTexture);
    REGISTER(FadeTexturePingPong);
    REGISTER(FoilEffect);
    REGISTER(HoverEffect);
    REGISTER(MultipleMatUvScroller);
    REGISTER(ProfilerTests);
    REGISTER(RandomDelayEmit);
    REGISTER(RotateAndEmit);
    REGISTER(WarmParticleEmitter);
    // The catalogue gets its subtype names through this hook, so it needs no include from the
    // presentation layer. The function caches its results, which keeps repeated calls cheap.
    CardCatalogue::TranslateSubType = FilterText::SubTypeName;
}
