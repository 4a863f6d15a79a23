using vantrel.decks.commands;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.decks;
using vrk.core.ui.tooltips;

namespace vantrel.decks.select.display;

/// <summary>
/// Is there for decks that were made for one format alone, and says for which one they can be copied. Where only decks of one may play, the copy
/// couldn't be seen.
/// </summary>
public sealed class OtherFormatButton : VersionedSubscriber<DeckComponent>
{
    [Authored]
    private StringTooltipSource tooltip = null!;

    protected override void dirtyUpdate()
    {
        var flavors = DeckFlavors.Of(Model!);
        Object.SetActive(
            flavors.Count == 1 && Model!.GetOne<DeckPermissionsData>().AllowClone && Finder.FindOrThrow<IDeckSelector>().DeckFormatData.AllowFormatChange);
        tooltip.TooltipString = $"decks.copyFor.{ConvertDeckFormatCommand.OtherThan(flavors.FirstOrDefault())}";
    }
}
