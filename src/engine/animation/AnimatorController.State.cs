namespace vrk.engine.animation;

public partial class AnimatorController
{
    /// <summary>What a layer plays until a transition leads on.</summary>
    public sealed class State
    {
        [Authored]
        public string Name { get; set; } = "";

        /// <summary>None leaves everything as it was before any clip.</summary>
        [Authored]
        public AnimationClip? Clip { get; set; }

        /// <summary>
        /// A float parameter that sets the place in the clip, from 0 at the beginning to 1 at the end, in place of time. Calls
        /// of such a clip are not made.
        /// </summary>
        [Authored]
        public string Follows { get; set; } = "";

        /// <summary>
        /// When the state is entered from any other one: while all these conditions hold, see <see cref="Transition.When"/>. With
        /// a trigger among them it also starts over.
        /// </summary>
        [Authored]
        public List<string> When { get; } = [];

        /// <summary>How many seconds it takes to get from what was seen before to this state's clip.</summary>
        [Authored]
        public float Fade { get; set; }

        /// <summary>The ways out of this state, the first one that is open counts.</summary>
        [Authored]
        public List<Transition> Transitions { get; } = [];

        [Authored]
        public List<StateBehaviour> Behaviours { get; } = [];
    }
}
