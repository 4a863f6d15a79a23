using System.Runtime.InteropServices;

namespace vrk.engine.drawing;

/// <summary>
/// Finds in which order a camera draws what stands in the world, so that what lies on top covers what lies below, also on
/// a table that is seen from the side. Of two pieces of one order the nearer one is that which lies on the eye's side of the
/// other's plane. Where that doesn't tell, as for two cards that lie side by side, it is the one whose middle is nearer.
/// </summary>
internal sealed class DepthOrder
{
    /// <summary>Things this near to a plane, for each unit that they are away from the camera, lie in it.</summary>
    private const float rounding = 1e-5f;

    private static readonly Rect everywhere = new(-1e9f, -1e9f, 2e9f, 2e9f);

    private readonly List<Spot> spots = [];

    /// <param name="pieces">All that stands in the world, in a lasting order, which decides when nothing else does.</param>
    /// <param name="camera">What it doesn't show is left out.</param>
    /// <param name="found">Is filled with the others, the farthest first.</param>
    public void Find(List<Drawn> pieces, Camera camera, List<Drawn> found)
    {
        found.Clear();
        spots.Clear();
        var view = new View(camera);

        foreach (var piece in pieces)
        {
            if (camera.Shows(piece.Object.Layer) && view.TryFind(piece, spots.Count, out var spot))
            {
                spots.Add(spot);
            }
        }

        var all = CollectionsMarshal.AsSpan(spots);
        all.Sort();

        for (var i = 0; i < all.Length; i++)
        {
            place(all, i, found);
        }

        // Or they would hold the last board for as long as no other is shown.
        spots.Clear();
    }

    /// <summary>Puts a piece after all that it covers.</summary>
    private static void place(Span<Spot> all, int index, List<Drawn> found)
    {
        ref var spot = ref all[index];

        if (spot.IsPlaced)
        {
            return;
        }

        // Beforehand: three pieces that cover each other in a circle must not keep us here.
        spot.IsPlaced = true;

        for (var i = 0; i < all.Length; i++)
        {
            ref var other = ref all[i];

            if (!other.IsPlaced && other.Order == spot.Order && other.Bounds.Overlaps(spot.Bounds) && covers(spot, other, isNearer: i < index))
            {
                place(all, i, found);
            }
        }

        found.Add(spot.Piece);
    }

    private static bool covers(in Spot spot, in Spot other, bool isNearer)
    {
        var lead = spot.PartBefore(other) - other.PartBefore(spot);
        return MathF.Abs(lead) > 1e-3f ? lead > 0 : isNearer;
    }

    /// <summary>What a camera sees from its place.</summary>
    private readonly struct View(Camera camera)
    {
        private readonly Vector3 eye = camera.Transform.Position;
        private readonly Vector3 forward = camera.Transform.Forward;
        private readonly Matrix4 toClip = camera.WorldToClip;

        /// <returns>False if all of the piece lies before or beyond what the camera shows.</returns>
        public bool TryFind(Drawn piece, int number, out Spot spot)
        {
            var (area, pose) = (piece.Area, piece.Transform.LocalToWorld);
            var (right, up) = (pose.Column(0).AsVector3(), pose.Column(1).AsVector3());
            var center = pose.TransformPoint(new Vector3(area.Center, 0));
            var (halfWidth, halfHeight) = (right * (area.Width / 2), up * (area.Height / 2));
            var distance = Vector3.Dot(center - eye, forward);
            var depth = MathF.Abs(Vector3.Dot(halfWidth, forward)) + MathF.Abs(Vector3.Dot(halfHeight, forward));
            spot = new Spot
            {
                Piece = piece,
                Order = piece.Order,
                Number = number,
                Distance = distance,
                Center = center,
                HalfWidth = halfWidth,
                HalfHeight = halfHeight,
            };

            if (piece is Visual { IsFlat: false })
            {
                spot.Bounds = everywhere;
                return true;
            }

            spot.Normal = towardsEye(center, Vector3.Normalize(Vector3.Cross(right, up)));

            // What it holds may stick out of it.
            var reach = 1.5f + (piece is Visual visual && visual.Bleed > 0 ? 2 * visual.Bleed / MathF.Max(MathF.Min(area.Width, area.Height), 1e-3f) : 0);
            spot.Bounds = distance - (depth * reach) > camera.Near ? boundsOf(center, halfWidth * reach, halfHeight * reach) : everywhere;
            return distance + depth >= camera.Near && distance - depth <= camera.Far;
        }

        /// <summary>A plane seen from its side has no side towards the eye.</summary>
        private Vector3 towardsEye(Vector3 center, Vector3 normal)
        {
            var side = Vector3.Dot(normal, camera.Orthographic ? -forward : Vector3.Normalize(eye - center));
            return MathF.Abs(side) > 1e-4f ? normal * MathF.Sign(side) : Vector3.Zero;
        }

        private Rect boundsOf(Vector3 center, Vector3 halfWidth, Vector3 halfHeight)
        {
            var (a, b) = (pointOf(center - halfWidth - halfHeight), pointOf(center - halfWidth + halfHeight));
            var (c, d) = (pointOf(center + halfWidth - halfHeight), pointOf(center + halfWidth + halfHeight));
            return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        }

        private Vector2 pointOf(Vector3 world) => toClip.ProjectPoint(world).AsVector2();
    }

    private struct Spot : IComparable<Spot>
    {
        public Drawn Piece;

        /// <summary>The piece's own, which is asked for thousands of times.</summary>
        public int Order;

        /// <summary>Its place among all.</summary>
        public int Number;

        public float Distance;
        public Vector3 Center;
        public Vector3 HalfWidth;
        public Vector3 HalfHeight;

        /// <summary>Of its plane, on the eye's side. Zero if it has no plane that tells anything.</summary>
        public Vector3 Normal;

        /// <summary>On the screen.</summary>
        public Rect Bounds;

        public bool IsPlaced;

        public readonly int CompareTo(Spot other) =>
            Order != other.Order ? Order.CompareTo(other.Order)
            : Distance != other.Distance ? other.Distance.CompareTo(Distance)
            : Number.CompareTo(other.Number);

        /// <summary>How far it lies on the eye's side of the other's plane: 1 if all of it does, -1 if all of it lies behind, 0 in it.</summary>
        public readonly float PartBefore(in Spot other)
        {
            var height = Vector3.Dot(other.Normal, Center - other.Center);
            var reach = MathF.Abs(Vector3.Dot(other.Normal, HalfWidth)) + MathF.Abs(Vector3.Dot(other.Normal, HalfHeight));
            return MathF.Abs(height) > rounding * MathF.Abs(Distance) ? height / MathF.Max(reach, MathF.Abs(height)) : 0;
        }
    }
}
