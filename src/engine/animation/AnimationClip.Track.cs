using vrk.engine.content;

namespace vrk.engine.animation;

public partial class AnimationClip
{
    /// <summary>
    /// The values of one member over time. Numbers, vectors, colours and rotations run smoothly from key to key; all other
    /// kinds hold a value until the next key. A track whose object or member is missing is logged once and left out.
    /// </summary>
    public sealed class Track
    {
        private TrackKeys? keys;
        private MemberAccess? keysFor;
        private bool reported;

        /// <summary>The names from the player's object down to the one that is meant, "a/b"; empty for that object itself.</summary>
        [Authored]
        public string Path { get; set; } = "";

        /// <summary>
        /// Class and member, with a letter for a part of it: "Panel.Tint", "Transform.LocalPosition.y", "Text.Enabled". Just
        /// "Active" is the object's own active flag.
        /// </summary>
        [Authored]
        public string Member { get; set; } = "";

        /// <summary>
        /// Times with their values: "0 #FFFFFF00, 0.25 #FFFFFF". In front may stand "linear" for straight lines. A rotation is
        /// written as its three angles.
        /// </summary>
        [Authored]
        public string Keys { get; set; } = "";

        /// <summary>The time of the last key.</summary>
        internal float End => TrackKeys.Split(Keys, out _) is [.., var last] ? last.Time : 0;

        internal bool IsActiveFlag => Member is "Active" or "active";

        /// <summary>Finds what the track means for a player.</summary>
        /// <returns>Null, or what is missing.</returns>
        internal string? Find(SceneObject player, out Meaning meaning)
        {
            meaning = default;
            var node = Path.Length == 0 ? player.Transform : player.Transform.Find(Path);

            if (!node.Exists())
            {
                return $"There is no object \"{Path}\" below {player.Name}.";
            }

            if (IsActiveFlag)
            {
                return read(node.Object, MemberAccess.Active, "", out meaning);
            }

            if (Member.Split('.') is not ([var className, var memberName, ..] and { Length: < 4 } names))
            {
                return $"\"{Member}\" is no member. Write \"Class.Member\", or \"Class.Member.x\" for a part of it.";
            }

            var component = find(node.Object, className);

            if (!component.Exists())
            {
                return $"{node.Name} has no {className}." + Nearest.Hint(className, node.Object.Components.Select(known => known.GetType().Name));
            }

            if (MemberAccess.Find(component.GetType(), memberName) is not { } member)
            {
                return $"{className} has no member \"{memberName}\" that can be set."
                    + Nearest.Hint(memberName, AuthoredType.Of(component.GetType()).Members.Select(known => known.Name));
            }

            return read(component, member, names.ElementAtOrDefault(2) ?? "", out meaning);
        }

        internal void Report(string problem, SceneObject player)
        {
            if (!reported)
            {
                reported = true;
                Log.Warning("A track of a clip is left out. " + problem, player);
            }
        }

        /// <summary>The first component of that class or one derived from it.</summary>
        private static Component? find(SceneObject owner, string className)
        {
            foreach (var component in owner.Components)
            {
                for (var type = component.GetType(); type != typeof(Component); type = type.BaseType!)
                {
                    if (type.Name == className)
                    {
                        return component;
                    }
                }
            }

            return null;
        }

        private string? read(EngineObject owner, MemberAccess member, string part, out Meaning meaning)
        {
            // All players share the keys, unless the name means another class for one of them.
            if (keysFor != member)
            {
                (keys, keysFor) = (member.ReadKeys(Keys, part), member);
            }

            meaning = new Meaning(owner, member, keys!);
            return keys is null ? $"\"{Keys}\" does not give times and values for {Member}." : null;
        }

        internal readonly record struct Meaning(EngineObject Owner, MemberAccess Member, TrackKeys Keys);
    }
}
