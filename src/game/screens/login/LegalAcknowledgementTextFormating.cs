using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.login;

/// <summary>Writes each line of a long text in a row of its own, so that only those in sight are laid out and drawn.</summary>
public sealed class LegalAcknowledgementTextFormating : VersionedSubscriber<BasicDescription>
{
    [Authored]
    private Transform parentTransform = null!;

    [Authored]
    private Text template = null!;

    private readonly List<Text> rows = [];

    protected override void dirtyUpdate()
    {
        rows.ForEach(static row => Destruction.Destroy(row.Object));
        rows.Clear();

        foreach (var line in StringUtil.ParseNewLines(Model!.Description ?? "").Split('\n'))
        {
            var row = InstantiateUtil.Instantiate(template, parentTransform, zeroTransform: false);
            row.Value = line;
            row.SetActive(true);
            rows.Add(row);
        }
    }
}
