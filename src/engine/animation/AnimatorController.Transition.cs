namespace vrk.engine.animation;

public partial class AnimatorController
{
    /// <summary>A way from one state to another.</summary>
    public sealed class Transition
    {
        /// <summary>The name of a state in the same layer.</summary>
        [Authored]
        public string To { get; set; } = "";

        /// <summary>
        /// All must hold: "Open", "not Open" for bools and triggers; "Count is 3", "Count above 3", "Count below 3" for numbers,
        /// with "not" in front for the opposite.
        /// </summary>
        [Authored]
        public List<string> When { get; } = [];

        /// <summary>
        /// How much of the clip must have been played, 1 for all of it; if the clip repeats, this point of each pass. Without it
        /// the transition only waits for its conditions or, if it has none, for the end.
        /// </summary>
        [Authored]
        public float? Exit { get; set; }

        /// <summary>In place of the <see cref="State.Fade"/> of the state that is entered.</summary>
        [Authored]
        public float? Fade { get; set; }
    }
}
