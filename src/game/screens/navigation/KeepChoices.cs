using vantrel.decks.edit;
using vrk.core.account;

namespace vantrel.navigation;

/// <summary>
/// Keeps what players have chosen on a screen: each <see cref="IChoice"/> among its data. Whoever comes back finds it, also after a match or a lost
/// session. Once they have gone home by themselves they begin anew.
/// </summary>
public sealed class KeepChoices : Subscriber
{
    private static readonly PerPlayer<Dictionary<string, Dictionary<Type, object?>>> left = new(static () => []);

    private string place = "";

    public static void Forget() => left.Value.Clear();

    protected override void dataChanged()
    {
        // Another deck has other cards to look for.
        place = $"{VtrScenesUtil.GetCurrentVtrScene()} {Data!.TryGetOne<OpenDeck>()?.Identity}";

        if (left.Value.Remove(place, out var known))
        {
            foreach (var choice in Data.GetMany<IChoice>())
            {
                choice.Chosen = known.GetValueOrDefault(choice.GetType());
            }
        }
    }

    protected override void onDestroy()
    {
        if (Data is { } data)
        {
            left.Value[place] = data.GetMany<IChoice>().ToDictionary(static choice => choice.GetType(), static choice => choice.Chosen);
        }
    }
}
