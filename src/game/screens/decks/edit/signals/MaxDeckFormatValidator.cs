using System.Collections;
using vantrel.decks.commands;
using vantrel.decks.formats;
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
            isValid = DeckFlavors.HasRoom(target, OpenDeck.Find()?.Saved?.DeckID);
        }
    }
}
