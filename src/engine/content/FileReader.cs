namespace vrk.engine.content;

/// <summary>
/// Turns a scene or template file into its plan. Every fault is reported and leaves out only the part that it concerns.
/// </summary>
internal sealed class FileReader
{
    private static readonly string[] objectElements = ["Object", "Use"];

    private readonly Resources resources;
    private readonly FilePlan plan;
    private readonly ValueReader values;

    private FileReader(Resources resources, string name, bool isScene)
    {
        this.resources = resources;
        plan = new FilePlan(name) { IsScene = isScene };
        values = new ValueReader(plan, Report);
    }

    public static FilePlan Read(Resources resources, string name, Element root)
    {
        var reader = new FileReader(resources, name, root.Name == "Scene");

        if (reader.plan.IsScene)
        {
            reader.readScene(root);
        }
        else
        {
            reader.plan.Roots.Add(reader.readObject(root, isTemplateRoot: true));
        }

        reader.values.Link();
        reader.readParameters(root);
        return reader.plan;
    }

    public void Report(int line, string message) => resources.Report(new ContentFault(plan.Name + ".xml", line, message));

    private void readScene(Element root)
    {
        foreach (var setting in root.Settings)
        {
            Report(setting.Line, $"A scene has no attribute \"{setting.Name}\".");
        }

        foreach (var child in root.Children)
        {
            if (Array.IndexOf(objectElements, child.Name) >= 0)
            {
                plan.Roots.Add(readObject(child));
            }
            else
            {
                Report(child.Line, $"A scene holds Object and Use elements, not \"{child.Name}\".");
            }
        }
    }

    private ObjectPlan readObject(Element element, bool isTemplateRoot = false)
    {
        var node = new ObjectPlan(plan.Slots++);
        var template = element.Take("template");

        if (template is { } used)
        {
            node.Template = findTemplate(used);
        }
        else if (element.Name == "Use")
        {
            Report(element.Line, "Use needs the name of a template: <Use template=\"ui/Button\"/>.");
        }

        addId(element, node);

        foreach (var setting in element.Settings)
        {
            readSetting(node, setting);
        }

        noText(element);

        foreach (var child in element.Children)
        {
            if (Array.IndexOf(objectElements, child.Name) >= 0)
            {
                node.Children.Add(readObject(child));
            }
            else if (child.Name == "Parameters" && isTemplateRoot)
            {
                continue;
            }
            else if (readComponent(child) is { } component)
            {
                node.Components.Add(component);
            }
        }

        return node;
    }

    private FilePlan? findTemplate(Setting used)
    {
        var template = resources.FindPlan(used.Value, out var problem);

        if (problem is not null)
        {
            Report(used.Line, problem);
        }

        return template;
    }

    private void readSetting(ObjectPlan node, Setting setting)
    {
        if (Array.IndexOf(ObjectSettings.Names, setting.Name) >= 0)
        {
            reportIfWrong(setting.Line, node.Settings.Read(setting.Name, setting.Value));
        }
        else if (node.Template is null)
        {
            Report(setting.Line, $"An object has no attribute \"{setting.Name}\"." + Nearest.Hint(setting.Name, ["id", .. ObjectSettings.Names]));
        }
        else if (setting.Name.Contains('.'))
        {
            changePart(node, setting);
        }
        else if (node.Template.TryGetParameter(setting.Name, out var targets))
        {
            foreach (var target in targets)
            {
                change(node, target.Target, setting with { Name = target.Setting });
            }
        }
        else
        {
            Report(
                setting.Line,
                $"{node.Template.Name} has no parameter \"{setting.Name}\"."
                + Nearest.Hint(setting.Name, [.. node.Template.AllParameters, "id", "template", .. ObjectSettings.Names]));
        }
    }

    /// <summary>Reads "id.Member", or "id.id.Member" for a template within the template.</summary>
    private void changePart(ObjectPlan node, Setting setting)
    {
        var path = setting.Name.Split('.');
        var target = node.Template!.Find(path.AsSpan(0, path.Length - 1), out var missing, out var where);

        if (target is null)
        {
            Report(setting.Line, $"{where.Name} has no id \"{missing}\"." + Nearest.Hint(missing, where.AllIds));
        }
        else
        {
            change(node, target, setting with { Name = path[^1] });
        }
    }

    /// <summary>Writes an attribute on a part of the template that the node uses, as if it stood on the element there.</summary>
    private void change(ObjectPlan user, Address target, Setting setting)
    {
        if (target.Node is ComponentPlan component)
        {
            if (setting.Name == "enabled")
            {
                reportIfWrong(setting.Line, PlainValues.Read(typeof(bool), setting.Value, out var enabled));
                user.Changes.Add(new Change(target.Within(user), null, enabled as bool?, null));
            }
            else if (values.ReadMember(component.Type, setting) is { } member)
            {
                user.Changes.Add(new Change(target.Within(user), null, null, member));
            }

            return;
        }

        var part = (ObjectPlan)target.Node;

        if (Array.IndexOf(ObjectSettings.Names, setting.Name) >= 0)
        {
            var settings = new ObjectSettings();
            reportIfWrong(setting.Line, settings.Read(setting.Name, setting.Value));
            user.Changes.Add(new Change(target.Within(user), settings, null, null));
            return;
        }

        if (part.Template is not null && part.Template.TryGetParameter(setting.Name, out var parameters))
        {
            foreach (var parameter in parameters)
            {
                var inner = parameter.Target.Within(part);
                change(user, new Address([.. target.Through, .. inner.Through], inner.Node), setting with { Name = parameter.Setting });
            }

            return;
        }

        // An id on an object stands for its components too.
        foreach (var inner in part.ReachableComponents())
        {
            if (AuthoredType.Of(((ComponentPlan)inner.Node).Type).Find(setting.Name) is not null)
            {
                change(user, new Address([.. target.Through, .. inner.Through], inner.Node), setting);
                return;
            }
        }

        var known = part.ReachableComponents().SelectMany(inner => AuthoredType.Of(((ComponentPlan)inner.Node).Type).Members).Select(member => member.Name);
        Report(
            setting.Line,
            $"Neither the object nor a component of it has a member \"{setting.Name}\"." + Nearest.Hint(setting.Name, known.Concat(ObjectSettings.Names)));
    }

    private ComponentPlan? readComponent(Element element)
    {
        if (ClassIndex.Find(element.Name, typeof(Component), out var type) is { } problem)
        {
            var isObject = Nearest.Hint(element.Name, objectElements);
            Report(element.Line, isObject.Length > 0 && !problem.Contains("Did you mean", StringComparison.Ordinal) ? problem + isObject : problem);
            return null;
        }

        if (typeof(Transform).IsAssignableFrom(type))
        {
            Report(element.Line, $"Every object has its transform. Place it with attributes of its element: {string.Join(", ", ObjectSettings.Names[4..])}.");
            return null;
        }

        var component = new ComponentPlan(plan.Slots++, type!);
        addId(element, component);

        if (element.Take("enabled") is { } enabled)
        {
            reportIfWrong(enabled.Line, PlainValues.Read(typeof(bool), enabled.Value, out var value));
            component.Enabled = value as bool?;
        }

        noText(element);
        values.ReadMembers(type!, element, component.Members);
        return component;
    }

    private void readParameters(Element root)
    {
        foreach (var element in root.Children.Where(child => child.Name == "Parameters"))
        {
            foreach (var (name, value, line) in element.Settings)
            {
                readParameter(name, value, line);
            }
        }
    }

    private void readParameter(string name, string value, int line)
    {
        if (name == "children")
        {
            plan.Body = findParameterTarget(value.Split('.'), line);
            return;
        }

        if (Array.IndexOf(ObjectSettings.Names, name) >= 0 || name is "id" or "template")
        {
            Report(line, $"Every object has an attribute \"{name}\". Give the parameter another name.");
            return;
        }

        var targets = new List<Parameter>();

        foreach (var one in value.Split(',', StringSplitOptions.TrimEntries))
        {
            var path = one.Split('.');

            if (path.Length < 2)
            {
                Report(line, $"A parameter stands for a member, as in {name}=\"label.value\", not for \"{one}\".");
            }
            else if (findParameterTarget(path.AsSpan(0, path.Length - 1), line) is { } target)
            {
                checkParameter(target, path[^1], line);
                targets.Add(new Parameter(target, path[^1]));
            }
        }

        plan.Parameters[name] = targets;
    }

    private Address? findParameterTarget(ReadOnlySpan<string> path, int line)
    {
        var target = plan.Find(path, out var missing, out var where);

        if (target is null)
        {
            Report(line, $"{(where == plan ? "The file" : where.Name)} has no id \"{missing}\"." + Nearest.Hint(missing, where.AllIds));
        }

        return target;
    }

    private void checkParameter(Address target, string member, int line)
    {
        if (target.Node is ComponentPlan component && member != "enabled")
        {
            values.FindMember(component.Type, member, line);
        }
    }

    private void addId(Element element, PlanNode node)
    {
        if (element.Take("id") is not { } id)
        {
            return;
        }

        if (id.Value.Length == 0 || id.Value.AsSpan().ContainsAny(" .,@()/"))
        {
            Report(id.Line, $"\"{id.Value}\" is no id: use letters, digits, \"-\" and \"_\".");
        }
        else if (!plan.Ids.TryAdd(id.Value, node))
        {
            Report(id.Line, $"There are two elements with the id \"{id.Value}\".");
        }
    }

    private void noText(Element element)
    {
        if (element.Text.Length > 0)
        {
            Report(element.Line, $"{element.Name} holds elements, no text: \"{element.Text}\".");
        }
    }

    private void reportIfWrong(int line, string? problem)
    {
        if (problem is not null)
        {
            Report(line, problem);
        }
    }
}
