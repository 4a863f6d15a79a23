using vantrel.cards;
using vrk.engine.drawing;

namespace vantrel.quests.views;

/// <summary>Shows the signs of the colours that a deck has which players can win.</summary>
public sealed class DeckRewardFlagRenderer : Subscriber<DeckRewardData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = CardLook.Sigils(Model!.Colors.Value ?? []);
}
