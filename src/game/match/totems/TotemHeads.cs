using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.totems;

/// <summary>
/// Shows the heads that a totem has so far: one more with each of the levels 1 and 2. From level 3 on it is awake, and its eyes follow the
/// pointer. The archetype's picture names the heads.
/// </summary>
public sealed class TotemHeads : VersionedView<ArchetypeObject>
{
    private const string whole = "whole";
    private const int awake = 3;

    /// <summary>How far eyes move, in units.</summary>
    private const float reach = 2.6f;

    /// <summary>How far below the top the pole ends, in units. It is seen until the last head is there.</summary>
    private const float bare = 66;

    [Authored]
    private Art pole = null!;

    /// <summary>What can be poked above all heads, and the light there.</summary>
    [Authored]
    private RectTransform[] tip = [];

    /// <summary>From below.</summary>
    [Authored]
    private SceneObject[] heads = [];

    [Authored]
    private Art[] faces = [];

    /// <summary>One for each face, of the same size.</summary>
    [Authored]
    private Art[] eyes = [];

    private Vector2 lookingAt;

    public int Count { get; private set; }

    public bool IsAwake { get; private set; }

    protected override void OnStarted()
    {
        Model = this.GetComponentOrThrow<ArchetypeObject>();
        base.OnStarted();
    }

    protected override void OnFrame()
    {
        base.OnFrame();

        if (IsAwake && Engine.Current.Input.Mouse.Position is var pointer && pointer != lookingAt)
        {
            lookingAt = pointer;

            for (var i = 0; i < Count; i++)
            {
                look(eyes[i], pointer);
            }
        }
    }

    protected override void dirtyUpdate()
    {
        // It gets its archetype only once it stands.
        if (Model!.ID is not { } id || !Archetypes.Find().TryGetArchetype(id, out var totem)
            || totem.GetAttribute(VantrelAttributes.CardImage).Value?.Split('/') is not [var kind, var color, var number, var words])
        {
            return;
        }

        var stand = Object.GetComponentInParents<TotemInstantiator>(includeSelf: false);
        var names = words.Split('-');
        var isWhole = names[^1] == whole;
        var level = isWhole || !stand.Exists() ? awake : stand.Level;
        var carved = isWhole ? names[..^1] : names;
        Count = Math.Min(Math.Min(level + 1, carved.Length), faces.Length);
        IsAwake = level >= awake;
        pole.Of = $"{kind}/{color}/{number}/pole";

        if (Count < faces.Length)
        {
            foreach (var part in tip)
            {
                part.AnchoredPosition = new Vector2(0, -bare);
            }
        }

        for (var i = 0; i < faces.Length; i++)
        {
            heads[i].SetActive(i < Count);

            if (i < Count)
            {
                faces[i].Of = $"{kind}/{color}/{number}/head-{carved[i]}";
                eyes[i].Of = $"{kind}/{color}/{number}/eyes-{carved[i]}";
            }
        }
    }

    private static void look(Art eyes, Vector2 pointer)
    {
        var head = (RectTransform)eyes.Transform.Parent!;

        if (ScreenPoints.TryFind(head, pointer, ScreenPoints.CameraOf(eyes.Object), out var at))
        {
            // Heads turn about their lower edge, which is their origin.
            var away = at - head.Rect.Center;
            ((RectTransform)eyes.Transform).AnchoredPosition = away * (reach / Math.Max(away.Length(), 60));
        }
    }
}
