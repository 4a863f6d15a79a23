using System.Collections;
using vantrel.deckEditor;
using vantrel.decks.commands;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.ui;

namespace vantrel.decks.edit.signals;

/// <summary>A deck can be made into one for the other way to play as long as the player can have another of those.</summary>
public sealed class MaxDeckFormatValidator : VersionedSubscriber<DeckFormatData>, ISelectableValidatorWithTooltip
{
    private DeckValidationProvider deckValidationProvider = null!;
    private bool isValid;
    private string convertFormat = "";

    public bool Validate => isValid;

    public bool enabled => Enabled;

    public LocalizableText? DisabledTooltip { get; private set; }

    /// <summary>Whether the deck that is being built can be saved as one of that format. Whoever changes their mind before has its old place.</summary>
    public static bool HasRoom(string flavor) =>
        Finder.FindOrThrow<DeckValidationProvider>().DeckFlavorValidForMaxDeckCount(flavor)
        || (Finder.TryFind(out DeckEditScene? scene) && scene.Model.DeckID is { } deck && VantrelDecks.GetDecksForFlavor(flavor).ContainsKey(deck));

    protected override void start() => deckValidationProvider = Finder.FindOrThrow<DeckValidationProvider>();

    protected override void dirtyUpdate()
    {
        var target = ConvertDeckFormatCommand.OtherThan(Model!.DeckFlavor);

        if (convertFormat != target)
        {
            convertFormat = target;
            DisabledTooltip = new LocalizableText($"deckbuilder.convert.disabled.{target}");
            StartTask(validate(target));
        }
    }

    private IEnumerator validate(string target)
    {
        while (!deckValidationProvider.Initialized)
        {
            yield return null;
        }

        // The player may have changed their mind meanwhile.
        if (convertFormat == target)
        {
            isValid = HasRoom(target);
        }
    }
}
