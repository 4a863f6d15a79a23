using vrk.core.input.contexts;

namespace vantrel.prompts;

/// <summary>Gives the input context on its object the layer of the prompter above it, for what a prompter has beside its prompts.</summary>
public sealed class SyncInputLayerToScope : Component
{
    protected override void OnStarted()
    {
        if (Object.GetComponentInParents<GenericPrompter>() is var prompter && prompter.Exists())
        {
            this.GetComponentOrThrow<CreateInputContext>().UpdateContextLayer((int)prompter.Scopes[0]);
        }
        else
        {
            Log.Warning("Trying to set input layer to our scope but no GenericPrompter was found. This should never happen!", this);
        }
    }
}
