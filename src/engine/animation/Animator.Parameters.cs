namespace vrk.engine.animation;

/// <content>
/// Parameters go by name or by the hash of it. One that the controller does not have reads as 0 and can be set without
/// effect. Values of another kind are converted.
/// </content>
public partial class Animator
{
    public IReadOnlyList<AnimatorParameter> Parameters => controller.Exists() ? controller.Plan.Parameters : [];

    public bool HasParameter(string name) => HasParameter(HashOf(name));

    public bool HasParameter(int nameHash) => controller.Exists() && controller.Plan.IndexOf(nameHash) >= 0;

    public bool GetBool(string name) => GetBool(HashOf(name));

    public bool GetBool(int nameHash) => get(nameHash) != 0;

    public void SetBool(string name, bool value) => set(HashOf(name), value ? 1 : 0, name);

    public void SetBool(int nameHash, bool value) => set(nameHash, value ? 1 : 0);

    public int GetInteger(string name) => GetInteger(HashOf(name));

    public int GetInteger(int nameHash) => (int)get(nameHash);

    public void SetInteger(string name, int value) => set(HashOf(name), value, name);

    public void SetInteger(int nameHash, int value) => set(nameHash, value);

    public float GetFloat(string name) => GetFloat(HashOf(name));

    public float GetFloat(int nameHash) => (float)get(nameHash);

    public void SetFloat(string name, float value) => set(HashOf(name), value, name);

    public void SetFloat(int nameHash, float value) => set(nameHash, value);

    /// <summary>Switches a trigger on until a transition has used it.</summary>
    public void SetTrigger(string name) => set(HashOf(name), 1, name);

    public void SetTrigger(int nameHash) => set(nameHash, 1);

    public void ResetTrigger(string name) => set(HashOf(name), 0, name);

    public void ResetTrigger(int nameHash) => set(nameHash, 0);

    private double get(int nameHash) => ready() && controller!.Plan.IndexOf(nameHash) is >= 0 and var index ? values![index] : 0;

    private void set(int nameHash, double value, string? name = null)
    {
        if (!ready())
        {
            return;
        }

        if (controller!.Plan.IndexOf(nameHash) is >= 0 and var index)
        {
            // A component beside this one may set it as it is switched off, which must not be lost when this one is.
            if (ActiveAndEnabled && !Object.ActiveInHierarchy)
            {
                Leave();
            }

            values![index] = value;
        }
        else
        {
            controller.Plan.NoteUnknown("parameter", nameHash, name, this);
        }
    }
}
