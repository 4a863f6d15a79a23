using vantrel.decks.text;
using vantrel.notices;
using vrk.core.device;

namespace vantrel.collection;

/// <summary>Lets players copy the list of their cards, for tools and friends that can read it.</summary>
public sealed class CopyCollection : Component
{
    public void Copy()
    {
        var export = new ExportCollectionCards();
        CommandUtil.Execute(export);

        if (export.ExportString is { } text)
        {
            Clipboard.SetText(text);
            Toaster.Tell("collection.copied");
        }
    }
}
