namespace vantrel.match.board;

/// <summary>Gives an area whatever card its provider has.</summary>
public sealed class SingleCardRenderer : Subscriber
{
    [Authored]
    private SingleCardArea cardArea = null!;

    protected override void dataChanged() => cardArea.Card = Data;
}
