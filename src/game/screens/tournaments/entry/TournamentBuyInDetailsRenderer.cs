/*
 * Follows the tournament in the model and keeps a details panel for its description key. A changed
 * key removes the old panel, then loads the prefab named after the key, or the generic one if
 * there is none. As loading is asynchronous, currentDescriptionKey also tells a finished load
 * whether its result is still wanted.
 */
using vantrel.data;
using vantrel.tournaments.data;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.loader;

namespace vantrel.tournaments.entry;

/// <summary>Tells more about a tournament before the player enters it: on a panel of its own, or on the one that all others share.</summary>
public sealed class TournamentBuyInDetailsRenderer : Subscriber<IDComponent<TournamentID>>
{
    private const string PrefabFolder = "Tournaments/DetailsPrefabs/";
    private const string GenericDetailsPrefabName = "GenericTournamentDetails";

    /// <summary>
    /// The key last asked for, not necessarily the one on display; empty when there are no details.
    /// </summary>
    private string currentDescriptionKey = "";
    private SubscriptionProvider? instance;

    protected override void modelChanged() => _ = show();

    /// <summary>
    /// Paths are lower case with forward slashes: a key of Cup\Gold loads
    /// tournaments/detailsprefabs/cup/gold.
    /// </summary>
    private static Task<SubscriptionProvider?> load(string name) =>
        Loader.LoadAsync<SubscriptionProvider>((PrefabFolder + name).ToLowerInvariant().Replace('\\', '/'));

    private async Task show()
    {
        var description = Model?.GetOne<TournamentDescriptionData>().Main;
        var key = description?.Description?.ID ?? "";

        // Model changes that keep the key leave the panel, or a load under way, alone.
        if (key == currentDescriptionKey)
        {
            return;
        }

        // Set before the first await, so that a change during loading can be noticed afterwards.
        currentDescriptionKey = key;

        if (instance.Exists())
        {
            instance.Object.Destroy();
        }

        if (key.Length == 0)
        {
            return;
        }

        var panel = await load(key);

        if (!panel.Exists())
        {
            panel = await load(GenericDetailsPrefabName);
        }

        if (!panel.Exists())
        {
            Log.Warning(
                $"Tournament has an extended details key ({key}), but there was no tournament-specific prefab by that name "
                + $"and there is no generic details prefab named {GenericDetailsPrefabName} to display the text.");
        }
        else if (this.Exists() && key == currentDescriptionKey)
        {
            // Reached only if this component still exists and the key hasn't changed meanwhile. If
            // A is loading when the model moves to B, A's panel is discarded here.
            instance = InstantiateUtil.Instantiate(panel, Transform, zeroTransform: true);
            instance.Data = new DataComposition(
                (DataComponent)Model!.GetOne<BasicName>().Clone(), (DataComponent)Model.GetOne<BasicImage>().Clone(),
                new BasicDescription(description!.DetailsString));
            instance.SetActive(true);
        }
    }
}
