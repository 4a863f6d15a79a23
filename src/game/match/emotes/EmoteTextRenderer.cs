/*
 * Writes the emote's display text into the Text on its own object whenever the model changes, or
 * nothing if it has no phrase.
 */
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Says what an emote says.</summary>
public sealed class EmoteTextRenderer : Subscriber<ArchetypeComponent>
{
    protected override void modelChanged()
    {
        if (Object.TryGetComponent<Text>(out var text))
        {
            text.Value = Model!.GetAttribute(VantrelAttributes.EmoteLoc).Value?.DisplayText ?? "";
        }
    }
}
