using System.Collections;

namespace vantrel.cohorts;

/// <summary>What the server's experiments change for this player: which screens they see in place of others, and what else they have.</summary>
public sealed class ABTestCohortGroups : Component
{
    private IReadOnlyDictionary<string, string> redirectScenes = new Dictionary<string, string>();
    private HashSet<string> cohortFeatures = [];

    public void ParseCohortData(CohortsForAccount message)
    {
        redirectScenes = message.RedirectScenes ?? [];
        cohortFeatures = [.. message.CohortFeatures ?? []];
    }

    public bool HasCohortFeature(string name) => cohortFeatures.Contains(name);

    public string GetRedirectScene(string scene) => redirectScenes.GetValueOrDefault(scene, scene);
}

/// <summary>Notes what the server says of them.</summary>
public sealed class CohortsForAccountUpdatedCommand(CohortsForAccount message) : Command
{
    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out ABTestCohortGroups? groups))
        {
            groups.ParseCohortData(message);
        }

        yield break;
    }
}
