/*
 * Answers each wish for a command with null, which callers take as nothing to do, and has no
 * state, so its rewards and opponents stay empty.
 */
using vantrel.cards;
using vrk.core.decks;

namespace vantrel.runs;

/// <summary>For game modes without runs.</summary>
public sealed class UnMode() : EventModeData(state: null)
{
    public override bool ShowDeckSelect => true;

    public override Command? GetStartGameCommand(GameModes gameMode) => null;

    public override Command? GetRequestNextGameCommand(SerializableDeck? deck) => null;

    public override Command? ModeQuitCommand() => null;
}
