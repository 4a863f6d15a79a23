namespace vantrel.server.matches.happenings;

/// <summary>
/// Hears all that happens in a match, in order, while it happens: the match can be asked meanwhile. Copies have none. Who may know
/// of a card follows from the places it moves between: decks are hidden from both players, a hand from the other one.
/// </summary>
internal interface IWitness
{
    void Hear(Match match, Happening happening);
}
