using vrk.engine.animation;

namespace vrk.core.animation.parameters;

/// <summary>Tells the animator on its object in which parts of the world it is.</summary>
public sealed class SetAnimatorBoolsFromGlobalPosition : Component
{
    [Authored]
    private BoolForBounds[] parametersForBounds = [];

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void OnEnabled() => Array.ForEach(parametersForBounds, static part => part.CurrentState = false);

    protected override void OnFrame()
    {
        foreach (var part in parametersForBounds)
        {
            var isIn = Bounds.FromSize(part.Center, part.Size).Contains(Transform.Position);

            if (isIn != part.CurrentState)
            {
                part.CurrentState = isIn;
                this.GetComponentOrThrow<Animator>().SetBool(part.ParameterName, isIn);
            }
        }
    }

    /// <summary>A box of the world, and the bool that is on in it.</summary>
    public sealed class BoolForBounds
    {
        [Authored]
        public string ParameterName = "";

        [Authored]
        public Vector3 Center;

        [Authored]
        public Vector3 Size;

        internal bool CurrentState;
    }
}
