using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.scenes;

/// <summary>A made-up lobby whose players come and go at the push of a button, to try lists out.</summary>
public sealed class LobbyDemo : Component
{
    private static readonly string[] names =
        ["Maren", "Tobiah", "Ysolde", "Corvin", "Ilka", "Bastian", "Nerys", "Oswin", "Liora", "Hadrian", "Sunniva", "Emeric"];

    /// <summary>Gets the selection, which the rows below it share.</summary>
    [Authored]
    private SubscriptionProvider lobby = null!;

    [Authored]
    private ProviderInstantiator rows = null!;

    private readonly VersionedList<DataComposition> players = [];
    private readonly SelectedData selection = new();
    private int joined;

    /// <summary>Lets players in, each before all others.</summary>
    public void Join(int count)
    {
        for (; count > 0; count--)
        {
            players.Insert(0, MakePlayer(joined++));
        }
    }

    /// <summary>Shows the selected player out and selects the next one. The last one stays.</summary>
    public void Leave()
    {
        var place = players.IndexOf(selection.Selected!);

        if (players.Count > 1 && place >= 0)
        {
            players.RemoveAt(place);
            selection.Selected = players[Math.Min(place, players.Count - 1)];
        }
    }

    public static DataComposition MakePlayer(int number)
    {
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.ScreenName, names[number % names.Length]);
        attributes.SetAttribute(VantrelAttributes.VantrelPoints, 1200 + (number * 77 % 500));
        return new DataComposition(new ArchetypeComponent(new ArchetypeID(Guid.Empty), attributes));
    }

    protected override void OnCreated()
    {
        lobby.Data = new DataComposition(selection);
        rows.Model = players;
        Join(5);
    }
}
