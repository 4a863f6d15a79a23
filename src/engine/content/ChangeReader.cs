/*
 * Turns the attributes of objects, and the parameters that a template declares, into plan data.
 * Read puts an object's own attributes into its Settings; on a use of a template, the others reach
 * change, directly for "id.Member" or through changeParameter. These two call each other until the
 * name is no parameter any more, so one may lead through several nested templates. ReadParameters
 * fills plan.Parameters and plan.Body from the declaration. Problems go to plan.Report, and
 * reading carries on.
 */
namespace vrk.engine.content;

/// <summary>
/// Reads what is written on objects: their own attributes, and what a use of a template changes in it. A parameter, or
/// "id.Member", means the same as that attribute on the element inside the template.
/// </summary>
internal sealed class ChangeReader(FilePlan plan, ValueReader values)
{
    public void Read(ObjectPlan node, in Setting setting)
    {
        // The order of these tests matters: an object's own attributes come before anything of the
        // template, and the last two branches rely on Template being set.
        if (ObjectSettings.Has(setting.Name))
        {
            report(setting, node.Settings.Read(setting.Name, setting.Value));
        }
        else if (node.Template is null)
        {
            plan.Report(setting.Line, $"An object has no attribute \"{setting.Name}\"." + Nearest.Hint(setting.Name, ["id", .. ObjectSettings.Names]));
        }
        else if (setting.Name.Contains('.'))
        {
            changePart(node, setting);
        }
        else if (!changeParameter(node, node.Template, new Address([], node), setting))
        {
            plan.Report(
                setting.Line,
                $"{node.Template.Name} has no parameter \"{setting.Name}\"."
                + Nearest.Hint(setting.Name, [.. node.Template.AllParameters, "id", "template", .. ObjectSettings.Names]));
        }
    }

    /// <summary>Reads what a template declares, <c>text="label.value"</c>; "children" says where added ones go.</summary>
    public void ReadParameters(Element parameters)
    {
        foreach (var setting in parameters.Settings)
        {
            if (setting.Name == "children")
            {
                readBody(setting);
            }
            else if (ObjectSettings.Has(setting.Name) || setting.Name is "id" or "template")
            {
                plan.Report(setting.Line, $"Every object has an attribute \"{setting.Name}\". Give the parameter another name.");
            }
            else
            {
                // Entered before its targets are read, so a parameter whose targets all fail stays
                // declared, with an empty list. For title="label.value, shadow.value" the list
                // gets two targets.
                var targets = plan.Parameters[setting.Name] = [];

                foreach (var target in setting.Value.Split(',', StringSplitOptions.TrimEntries))
                {
                    readParameter(setting, target.Split('.'), targets);
                }
            }
        }
    }

    private void readBody(in Setting setting)
    {
        var problem = plan.Find(setting.Value.Split('.'), out var body);
        report(setting, problem ?? (body.Node is ObjectPlan ? null : $"\"{setting.Value}\" is a component. Children go into an object."));
        // Only an object is kept. A component leaves Body null, even if it was set before.
        plan.Body = body.Node is ObjectPlan ? body : null;
    }

    private void readParameter(in Setting setting, string[] path, List<Parameter> targets)
    {
        if (path.Length < 2)
        {
            plan.Report(setting.Line, $"A parameter stands for a member, as in {setting.Name}=\"label.value\", not for \"{path[0]}\".");
        }
        else if (plan.Find(path.AsSpan(0, path.Length - 1), out var target) is { } problem)
        {
            plan.Report(setting.Line, problem);
        }
        else
        {
            // Stored before findMember, which may move the local target on to a component. The
            // stored address stays at the id as written, and change searches from there again.
            targets.Add(new Parameter(target, path[^1]));
            report(setting, findMember(ref target, path[^1]));
        }
    }

    /// <summary>Reads "id.Member", or "id.id.Member" for a template within the template.</summary>
    private void changePart(ObjectPlan user, in Setting setting)
    {
        var path = setting.Name.Split('.');

        // The last part is the member, those before it lead to its owner: "label.value" looks up
        // "label", then changes "value". Read comes here only if Template is set.
        if (user.Template!.Find(path.AsSpan(0, path.Length - 1), out var target) is { } problem)
        {
            plan.Report(setting.Line, problem);
        }
        else
        {
            change(user, target.Below(user), setting with { Name = path[^1] });
        }
    }

    /// <summary>
    /// False means only that the template has no such parameter; problems with its targets are
    /// reported by change. The target's node must be an ObjectPlan.
    /// </summary>
    private bool changeParameter(ObjectPlan user, FilePlan template, in Address target, in Setting setting)
    {
        if (template.FindParameter(setting.Name) is not { } parameters)
        {
            return false;
        }

        foreach (var parameter in parameters)
        {
            // Value and line stay, the name becomes the target's: title="Hi" for "label.value"
            // goes on as value="Hi" on label.
            change(user, target.Then(parameter.Target.Below((ObjectPlan)target.Node)), setting with { Name = parameter.Setting });
        }

        return true;
    }

    /// <summary>
    /// The change is added to user, however many templates lie between it and the target; the
    /// target's own node isn't altered.
    /// </summary>
    private void change(ObjectPlan user, Address target, in Setting setting)
    {
        if (target.Node is ObjectPlan { Template: { } template } && changeParameter(user, template, target, setting))
        {
            return;
        }

        if (findMember(ref target, setting.Name) is { } problem)
        {
            plan.Report(setting.Line, problem);
        }
        else if (target.Node is ObjectPlan)
        {
            // Still an object here, so the name is one of ObjectSettings: parameters returned
            // above, and for a component's member findMember moved the target. The new
            // ObjectSettings holds this attribute alone.
            var settings = new ObjectSettings();
            report(setting, settings.Read(setting.Name, setting.Value));
            user.Changes.Add(new Change(target, Settings: settings));
        }
        else if (setting.Name == "enabled")
        {
            user.Changes.Add(new Change(target, Enabled: values.ReadBool(setting)));
        }
        else if (values.ReadMember(((ComponentPlan)target.Node).Type, setting) is { } member)
        {
            user.Changes.Add(new Change(target, Member: member));
        }
    }

    /// <summary>An id on an object stands for its components too, so the name may mean a member of one of these.</summary>
    /// <returns>Null, or that there is none of the name.</returns>
    private static string? findMember(ref Address target, string name)
    {
        if (target.Node is ComponentPlan component)
        {
            return name == "enabled" ? null : ValueReader.FindMember(component.Type, name, out _);
        }

        var node = (ObjectPlan)target.Node;

        if (ObjectSettings.Has(name) || node.Template?.FindParameter(name) is not null)
        {
            return null;
        }

        var known = new List<string>([.. ObjectSettings.Names, .. node.Template?.AllParameters ?? []]);

        // The first component with the member wins, and target moves to it for the caller. Names
        // from those passed over serve the hint.
        foreach (var inner in node.AllComponents())
        {
            var type = AuthoredType.Of(((ComponentPlan)inner.Node).Type);

            if (type.Find(name) is not null)
            {
                target = target.Then(inner);
                return null;
            }

            known.AddRange(type.Members.Select(member => member.Name));
        }

        return $"Neither the object nor a component of it has \"{name}\"." + Nearest.Hint(name, known);
    }

    private void report(in Setting setting, string? problem)
    {
        if (problem is not null)
        {
            plan.Report(setting.Line, problem);
        }
    }
}
