namespace vantrel.match.views;

/// <summary>
/// Who has a say about how cards are shown, from the first to the last. Movements start and end where the layers up to
/// <see cref="GameplayAnimation"/> place a card: without effects, and without what the player holds or looks at more closely.
/// </summary>
[RendererManagerLayers]
public enum MatchCardLayer
{
    SuperPlayAreas = -16,
    PlayAreas = 0,
    PlayAreasReadOnly = 8,
    CardState = 16,
    PlayAreaAttachments = 32,
    Mulligan = 64,
    GameplayAnimation = 96,
    GameplayOverride = 112,
    GameplayEffects = 128,
    GameplayEffectOverride = 132,
    OpponentInteractions = 136,
    EffectAudio = 140,
    UI = 144,
    ClickAndDrag = 160,
    Arrows = 192,
    Zoom = 224,
    Hint = 256,
    AutoSelect = 512,
    Max = int.MaxValue,
}
