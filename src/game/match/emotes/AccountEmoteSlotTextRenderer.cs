using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Says what the player says from one of their places.</summary>
public sealed class AccountEmoteSlotTextRenderer : Component
{
    /// <summary>From 0.</summary>
    [Authored]
    private int emoteSlotIndex;

    /// <summary>The key of the text; empty if there is none.</summary>
    public string EmoteLoc { get; private set; } = "";

    protected override void OnStarted()
    {
        EmoteLoc = EmotesDataProvider.GetSavedEmoteLocKey(emoteSlotIndex);

        if (EmoteLoc.Length == 0)
        {
            var key = EmotesDataProvider.GetEmoteKey(emoteSlotIndex);
            Log.Warning($"Failed to find a saved emote on the account at slot index {emoteSlotIndex} with key {key}.");
        }

        if (Object.TryGetComponent<Text>(out var text))
        {
            text.Value = EmoteLoc.Length > 0 ? L.LT(EmoteLoc) : "";
        }
    }
}
