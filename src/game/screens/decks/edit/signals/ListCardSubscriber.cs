using vantrel.data;
using vantrel.match.board;

namespace vantrel.decks.edit.signals;

/// <summary>Has the area beside it show the cards of a list.</summary>
public sealed class ListCardSubscriber : Subscriber<DataListLookup>
{
    protected override void modelChanged() => this.GetComponentOrThrow<ListCardArea>().Cards = Model!.DataList;
}
