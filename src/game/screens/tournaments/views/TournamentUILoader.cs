using vantrel.prefabs;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.views;

/// <summary>Shows a piece of the screen that a tournament has for itself, by the table of the loader beside it.</summary>
public sealed class TournamentUILoader : Subscriber<IDComponent<TournamentID>>
{
    [Authored]
    private string baseTag = "";

    private SceneObject? shown;

    protected override void modelChanged()
    {
        if (shown.Exists())
        {
            shown.Destroy();
        }

        var situation = new PrefabContext([baseTag, VantrelTournamentUtil.GetInternalTournamentName(Model!.ID)]);
        var element = this.GetComponentOrThrow<PrefabLoader>().GetAndInstantiatePrefab(situation, Transform);

        if (element.Exists())
        {
            shown = element.Object;
        }
        else
        {
            Log.Error($"Failed to load tournament UI element with tags {situation}.");
        }
    }
}
