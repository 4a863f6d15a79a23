namespace vantrel.server.cards;

/// <summary>
/// What a card is known by for good: everything else about it may change, and players still own it and have it in their
/// decks.
/// </summary>
/// <param name="Plan">Which plan of a site it is, from 1; 0 for whole cards.</param>
internal readonly record struct CardNumber(int Set, int Number, int Plan = 0)
{
    public override string ToString() => Plan == 0 ? $"{Set}.{Number}" : $"{Set}.{Number}.{Plan}";
}
