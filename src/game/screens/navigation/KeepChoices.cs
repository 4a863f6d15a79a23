using vantrel.decks.edit;
using vrk.core.account;
using vrk.core.ui.lists;

namespace vantrel.navigation;

/// <summary>
/// Keeps what players have chosen on a screen, which is each <see cref="IChoice"/> among its data, and where they are in its lists. Whoever comes back
/// finds it, also after a match or a lost session. Once they have gone home by themselves they begin anew. It stands before the views of these data, which
/// begin with it.
/// </summary>
public sealed class KeepChoices : Subscriber
{
    private static readonly PerPlayer<Dictionary<string, Left>> left = new(static () => []);

    private readonly List<ScrollGrid> lists = [];
    private VtrScenes screen;

    /// <summary>Another deck has other cards to look for. A new one is known once it is saved.</summary>
    private string place => $"{screen} {Data!.TryGetOne<OpenDeck>()?.Identity}";

    public static void Forget() => left.Value.Clear();

    protected override void dataChanged()
    {
        screen = VtrScenesUtil.GetCurrentVtrScene();
        Object.GetComponentInParents<SubscriptionProvider>()!.Object.GetComponentsInChildren(lists, includeInactive: true);

        if (left.Value.Remove(place, out var known) && Data!.TryGetOne<OpenDeck>()?.IsBlank != true)
        {
            foreach (var choice in Data.GetMany<IChoice>())
            {
                choice.Chosen = known.Choices.GetValueOrDefault(choice.GetType());
            }

            foreach (var (list, first) in lists.Zip(known.Lists))
            {
                list.First = first;
            }
        }
    }

    /// <summary>While the lists are still there.</summary>
    protected override void onDisable()
    {
        if (Data is { } data)
        {
            left.Value[place] = new Left(
                data.GetMany<IChoice>().ToDictionary(static choice => choice.GetType(), static choice => choice.Chosen),
                [.. lists.Select(static list => list.First)]);
        }
    }

    private sealed record Left(Dictionary<Type, object?> Choices, int[] Lists);
}
