using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.match.effects.conditions;

/// <summary>Writes into a text in how many turns of its owner something happens to a card: the card tells the round.</summary>
public sealed class AnimatePersistedEffectCounter : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private Text text = null!;

    private AnimationMatchData match = null!;

    protected override ulong version => Model!.GetAttribute(VantrelAttributes.RoundNumber).Version + now.Version;

    private Attribute<int?> now => match.Entities!.Playmat!.GetAttribute(VantrelAttributes.RoundNumber);

    protected override void start() => match = AnimationMatchData.Find();

    protected override void dirtyUpdate()
    {
        // Both players have a turn in each round trip.
        if (Model!.GetAttribute(VantrelAttributes.RoundNumber).Value is { } due && now.Value is { } round)
        {
            text.Value = Math.Max(0, (due + 1 - round) / 2).ToString(CultureInfo.CurrentCulture);
        }
    }
}
