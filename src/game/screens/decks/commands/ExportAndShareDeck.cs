using System.Collections;
using vantrel.decks.text;

namespace vantrel.decks.commands;

/// <summary>Writes a deck as a text, and has the player share that.</summary>
public sealed class ExportAndShareDeck(ExportDeckCommand export) : Command
{
    protected override IEnumerator execute()
    {
        yield return export;
        yield return new ShareDeckCommand(export.ExportString);
    }
}
