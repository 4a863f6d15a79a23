using System.Runtime.InteropServices;
using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Finds what is under a point of the screen, the foremost first: the reverse of how the scene is drawn, so that what one
/// sees is what one meets.
/// </summary>
/// <param name="drawing">The scene.</param>
/// <param name="windows">Through how many windows, one behind the other, it looks.</param>
internal sealed class PointerCast(Drawing drawing, int windows = ScreenPoints.Windows)
{
    /// <summary>The layer of things that pointers are to pass over.</summary>
    private const int passedOver = 2;

    private static readonly Predicate<PointerHit> isMet = static hit => hit.Object!.Layer != passedOver;

    private readonly ColliderHit[] colliders = new ColliderHit[32];
    private readonly List<Transform> onTop = [];
    private readonly List<PointerHit> under = [];
    private readonly List<PointerHit> found = [];

    /// <summary>Of the camera that is looked through: looking behind a window finds those of another one.</summary>
    private readonly List<Drawn> pieces = [];

    /// <summary>What was foremost at the points that were asked for in this frame: one for the mouse and one for each finger.</summary>
    private readonly List<(Vector2 Point, PointerHit Hit)> samples = [];
    private List<PointerHit> hits = [];
    private PointerCast? inner;
    private int sampledFrame = -1;
    private bool isOnTop;
    private bool seeksForemost;

    /// <summary>Inside something that a clip has cut off at this point. Only what is drawn on top is still to be found there.</summary>
    private bool isCutOff;
    private Vector2 point;
    private Camera? camera;
    private Ray ray;

    private bool isDone => seeksForemost && hits.Exists(isMet);

    /// <summary>The foremost hit at a point, looked for once in a frame.</summary>
    public PointerHit HitAt(Vector2 at)
    {
        if (sampledFrame != Time.Frame)
        {
            sampledFrame = Time.Frame;
            samples.Clear();
        }

        foreach (var (known, hit) in samples)
        {
            if (known == at)
            {
                return hit;
            }
        }

        found.Clear();
        Run(at, found, seeksForemost: true);
        var first = found.Find(isMet);
        samples.Add((at, first));
        return first;
    }

    /// <inheritdoc cref="EventSystem.HitWithin"/>
    public PointerHit HitWithin(Transform thing, Vector2 at, Camera? through)
    {
        found.Clear();
        (hits, seeksForemost, point) = (found, true, at);
        look(through);
        visitCanvas(thing);
        return found.Find(isMet);
    }

    /// <param name="from">The point.</param>
    /// <param name="all">Is filled.</param>
    /// <param name="seeksForemost">Whether what lies behind the foremost hit may be left out.</param>
    public void Run(Vector2 from, List<PointerHit> all, bool seeksForemost = false)
    {
        this.seeksForemost = seeksForemost;
        hits = all;
        point = from;
        look(null);
        var canvases = drawing.ScreenCanvases();

        for (var i = canvases.Count - 1; i >= 0 && !isDone; i--)
        {
            visitRoot(canvases[i]);
        }

        var cameras = drawing.Cameras;

        for (var i = cameras.Length - 1; i >= 0 && !isDone; i--)
        {
            if (!cameras[i].Target.Exists() && TreePainter.IsShown(cameras[i].Transform) && cameras[i].PixelRect.Contains(point))
            {
                look(cameras[i]);
                visitWorld(cameras[i]);
            }
        }
    }

    private void look(Camera? through)
    {
        camera = through;
        ray = ScreenPoints.RayThrough(point, through);
    }

    private void visitWorld(Camera through)
    {
        drawing.FindPieces(through, pieces);

        for (var i = pieces.Count - 1; i >= 0 && !isDone; i--)
        {
            visitRoot(pieces[i]);
        }

        pieces.Clear();

        if (through.PointerLayers == 0 || isDone)
        {
            return;
        }

        var count = Casts.All(ray, colliders, through.Far, through.PointerLayers & through.Layers);

        foreach (var (collider, hit) in colliders.AsSpan(0, count))
        {
            if (!collider.Object.MarkedForDestruction)
            {
                add(collider.Object, hit.Point, hit.Distance);
            }
        }

        colliders.AsSpan(0, count).Clear();
    }

    private void visitRoot(Drawn piece)
    {
        if (!TreePainter.IsShown(piece.Transform) || isWithinPassed(piece.Transform))
        {
            return;
        }

        if (piece is Visual)
        {
            meet(piece.Transform);
        }
        else
        {
            visitCanvas(piece.Transform);
        }
    }

    /// <summary>What is drawn over the rest comes first, although it is found on the way.</summary>
    private void visitCanvas(Transform root)
    {
        var first = hits.Count;
        visit(root);

        if (onTop.Count == 0)
        {
            return;
        }

        under.AddRange(CollectionsMarshal.AsSpan(hits)[first..]);
        hits.RemoveRange(first, hits.Count - first);
        isOnTop = true;

        foreach (var node in onTop)
        {
            visit(node);
        }

        isOnTop = false;
        onTop.Clear();
        hits.AddRange(under);
        under.Clear();
    }

    private void visit(Transform node)
    {
        if (node.Object is not { ActiveInHierarchy: true, Life: Life.Alive } owner || owner.Look is { IsHidden: true })
        {
            return;
        }

        if (owner.Look is { IsOnTop: true } && !isOnTop)
        {
            onTop.Add(node);
            return;
        }

        if (isPassed(owner) || isBeyond(owner.Look?.Still))
        {
            return;
        }

        var wasCutOff = isCutOff;
        isCutOff |= owner.Look is { } look && look.Clip.Exists() && !isIn(node, Drawn.AreaOf(node), out _);

        if (!isCutOff || (drawing.OnTops > 0 && !isOnTop))
        {
            for (var i = node.ChildList.Count - 1; i >= 0; i--)
            {
                visit(node.ChildList[i]);
            }

            if (!isCutOff)
            {
                meet(node);
            }
        }

        isCutOff = wasCutOff;
    }

    /// <summary>Whether nothing that a still holds can show here.</summary>
    private bool isBeyond(Still? still) => still.Exists() && !isIn(still.Transform, still.Area.Grown(still.Reach), out _);

    private bool isWithinPassed(Transform node) =>
        isPassed(node.Object) || (node.Parent.Exists() && isWithinPassed(node.Parent));

    /// <summary>Whether pointers pass through it with all below.</summary>
    private bool isPassed(SceneObject thing) =>
        (thing.Look is { } look && look.Group.Exists() && !look.Group.BlocksPointer) || isTurnedAway(thing);

    /// <summary>Whether it is to be seen from the front only, but isn't.</summary>
    private bool isTurnedAway(SceneObject thing) =>
        thing.Look is { IsFrontOnly: true }
        && thing.Transform.LocalToWorld is var pose
        && Vector3.Dot(Vector3.Cross(pose.Column(0).AsVector3(), pose.Column(1).AsVector3()), ray.Direction) < 0;

    private void meet(Transform node)
    {
        if (node.Object.Look is { } look && isHit(node, look, out var distance))
        {
            lookBehind(look);
            add(node.Object, ray.At(distance), camera.Exists() ? distance : 0);
        }
    }

    /// <summary>What a window shows is nearer to the player than its pane.</summary>
    private void lookBehind(Look look)
    {
        foreach (var visual in look.Visuals)
        {
            var behind = visual is Image image ? image.Behind : null;

            if (windows > 0 && behind.Exists() && behind.ActiveAndEnabled && TreePainter.IsShown(behind.Transform))
            {
                inner ??= new PointerCast(drawing, windows - 1);
                inner.runBehind(point, behind, hits);
            }
        }
    }

    private void runBehind(Vector2 from, Camera through, List<PointerHit> all)
    {
        hits = all;
        point = from;
        look(through);
        visitWorld(through);
    }

    private bool isHit(Transform node, Look look, out float distance)
    {
        distance = 0;

        foreach (var visual in look.Visuals)
        {
            if (visual.IsTarget && isIn(node, visual.Area, out distance))
            {
                return true;
            }
        }

        return (look.Controls > 0 || (look.Still.Exists() && look.Still.IsTarget)) && isIn(node, Drawn.AreaOf(node), out distance);
    }

    private void add(SceneObject thing, Vector3 place, float distance)
    {
        for (var node = thing; node.Exists(); node = node.Transform.Parent.Exists() ? node.Transform.Parent.Object : null)
        {
            foreach (var component in node.Components)
            {
                if (component is IPointerFilter filter && component.ActiveAndEnabled && !lets(filter, component))
                {
                    return;
                }
            }
        }

        hits.Add(new PointerHit(thing, camera, point, place, distance));
    }

    private bool lets(IPointerFilter filter, Component component)
    {
        try
        {
            return filter.IsHit(point, camera);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, component);
            return true;
        }
    }

    private bool isIn(Transform node, in Rect area, out float distance) =>
        ScreenPoints.TryFind(node, ray, camera.Exists(), out var local, out distance) && area.Contains(local);
}
