using System.Collections;
using System.Numerics;
using vantrel.campaigns.nodes;
using vantrel.preferences;
using vrk.core.binding.instantiation;
using vrk.core.data;

namespace vantrel.campaigns.road;

/// <summary>
/// Puts the opponents of a chapter on the map, and the dots between them, which are golden as far as the lamps burn. After a win its lamp flares,
/// and the dots run on to the next opponent.
/// </summary>
public sealed class AdvancedCampaignNodeInstantiator : VersionedSubscriber<SelectedData<int>>
{
    /// <summary>How far the dots are apart.</summary>
    private const float step = 19;

    /// <summary>In seconds.</summary>
    private const float flare = 0.6f;
    private const float betweenDots = 0.07f;

    [Authored]
    private SubscriptionProvider defaultNodePrefab = null!;

    [Authored]
    private SceneObject dotPrefab = null!;

    [Authored]
    private SceneObject goldenDotPrefab = null!;

    /// <summary>
    /// Where the opponents stand, from the first to the last. If there are fewer, they take the last ones; more stand closer together along the same way.
    /// </summary>
    [Authored]
    private Vector2[] places = [];

    private readonly List<SceneObject> instances = [];
    private StepTask? running;

    protected override void dirtyUpdate()
    {
        running?.Stop();
        instances.ForEach(static old => old.Destroy());
        instances.Clear();
        var all = Data!.GetOne<AdvancedCampaignNodeData>();
        var nodes = all.GetNodesForChapter(Model!.Selected)?.Where(static node => !node.GetOne<CampaignNodeVisualData>().Invisible).ToArray() ?? [];
        var faces = new NodeRenderer[nodes.Length];

        foreach (var node in nodes.Select(static node => node.GetOne<NodeData>()))
        {
            node.LastWonNode |= node.SolitaireID == all.GetPreviouslyCompletedNode() && all.GetFirstAvailableNode() is not null;
        }

        // Faces hide the dots that reach below them.
        for (var i = 1; i < nodes.Length; i++)
        {
            var (before, isDone) = (nodes[i - 1].GetOne<NodeData>(), DemoCampaignUtils.IsComplete(nodes[i - 1]));
            var way = connect(placeOf(i - 1, nodes.Length), placeOf(i, nodes.Length), isDone && !isNews(before));

            if (isDone && isNews(before))
            {
                var place = i;
                running = StartTask(runOn(way, () => faces[place].Reveal()));
            }
        }

        for (var i = 0; i < nodes.Length; i++)
        {
            var face = InstantiateUtil.Instantiate(defaultNodePrefab, Transform, zeroTransform: false);
            instances.Add(face.Object);
            face.Transform.LocalPosition = new Vector3(placeOf(i, nodes.Length), 0);
            face.Data = nodes[i];
            faces[i] = face.GetComponentOrThrow<NodeRenderer>();
            faces[i].Place(isLast: i == nodes.Length - 1, isHidden: i > 0 && isNews(nodes[i - 1].GetOne<NodeData>()));
        }

        greet(nodes, faces);
    }

    /// <summary>Each opponent to whom the player has come flares once, whichever way that came.</summary>
    private static void greet(DataComposition[] nodes, NodeRenderer[] faces)
    {
        List<string> seen = [.. Prefs.Instance.SeenCampaignUnlocks.Get().Get().Split('|', StringSplitOptions.RemoveEmptyEntries)];
        var known = seen.Count;

        for (var i = 0; i < nodes.Length; i++)
        {
            if (nodes[i].GetOne<NodeData>() is { Status: OpponentStatus.Available, SolitaireID: { } match } && !seen.Contains($"{match}"))
            {
                seen.Add($"{match}");
                faces[i].Greet();
            }
        }

        if (seen.Count > known)
        {
            Prefs.Instance.SeenCampaignUnlocks.Set(string.Join('|', seen));
        }
    }

    private static bool isNews(NodeData node) => node.ShowWinCelebration && AdvancedCampaignContext.Find() is { WonMatch: true };

    /// <summary>On the canvas, where y counts upwards from its middle.</summary>
    private Vector2 placeOf(int number, int count)
    {
        var at = count <= places.Length ? places.Length - count + number : number * (places.Length - 1f) / (count - 1);
        var before = (int)at;
        return Vector2.Lerp(places[before], places[Math.Min(before + 1, places.Length - 1)], at - before) * new Vector2(1, -1);
    }

    private List<(SceneObject Dot, Vector2 At)> connect(Vector2 from, Vector2 to, bool isGolden)
    {
        var (dots, length) = (new List<(SceneObject, Vector2)>(), Vector2.Distance(from, to));

        for (var i = 1; i * step < length; i++)
        {
            var at = Vector2.Lerp(from, to, i * step / length);
            dots.Add((put(isGolden ? goldenDotPrefab : dotPrefab, at), at));
        }

        return dots;
    }

    private SceneObject put(SceneObject prefab, Vector2 at)
    {
        var dot = InstantiateUtil.Instantiate(prefab, Transform, zeroTransform: false);
        dot.Transform.LocalPosition = new Vector3(at, 0);
        dot.Transform.SiblingIndex = 0;
        instances.Add(dot);
        return dot;
    }

    private IEnumerator runOn(List<(SceneObject Dot, Vector2 At)> way, Action arrive)
    {
        yield return Pause.Seconds(flare);

        foreach (var (dot, at) in way)
        {
            dot.SetActive(false);
            put(goldenDotPrefab, at);
            yield return Pause.Seconds(betweenDots);
        }

        arrive();
    }
}
