using System.Text;
using vantrel.cards.data;
using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.cards.render;

/// <summary>Shows a lamp for each plan of a site. That of the last one is larger.</summary>
public sealed class AgendaChargeInstantiator : TextRenderer<EntityComponent>
{
    protected override ulong version => base.version + (plans?.Version ?? 0);

    private SitePlans? plans => SitePlans.Of(Data!);

    protected override void dirtyUpdate()
    {
        var lamps = new StringBuilder();

        if (plans is { } found)
        {
            for (var i = 0; i < found.Count - 1; i++)
            {
                lamps.Append("<img=").Append(found.LampOf(i)).Append("/>");
            }

            lamps.Append("<size=130%><img=").Append(found.LampOf(found.Count - 1)).Append("/></size>");
        }

        setText(lamps.ToString());
    }
}
