namespace Engine;

/// <summary>Tells components their moments: who is told what, in which order, and what happens when one fails.</summary>
internal sealed class Life
{
    private readonly List<Component> _frames = [],
        _lateFrames = [],
        _newcomers = [],
        _doomedParts = [];
    private readonly List<SceneObject> _doomedObjects = [];
    private readonly List<Component> _app = []; // whoever listens to focus, pause or quit
    private readonly Stack<List<Component>> _spare = new();
    private int _wakes;
    private bool _hasGone,
        _newcomersUnsorted;

    /// <summary>Injection: called once for each component, before it wakes.</summary>
    internal Action<Component>? Prepare;

    internal int Living { get; private set; }

    internal bool IsSettled => _newcomers.Count == 0 && _doomedObjects.Count == 0 && _doomedParts.Count == 0;

    /// <summary>Whole trees, from the top down: everybody wakes before the first is enabled.</summary>
    internal void Activate(params ReadOnlySpan<SceneObject> tops)
    {
        var parts = _spare.TryPop(out var spare) ? spare : [];
        foreach (var top in tops)
            Gather(top, parts);
        foreach (var part in parts)
            Wake(part);
        foreach (var part in parts)
            TurnOn(part);
        parts.Clear();
        _spare.Push(parts);

        static void Gather(SceneObject thing, List<Component> parts)
        {
            if (!thing.IsActive || !thing.IsAlive)
                return;
            thing.IsActiveInScene = true;
            parts.AddRange(thing.Parts);
            foreach (var child in thing.Transform.Children)
                Gather(child.Object, parts);
        }
    }

    internal void Activate(Component part)
    {
        Wake(part);
        TurnOn(part);
    }

    internal void Wake(Component part)
    {
        if (part.Woken != 0 || !part.IsAlive || !part.Object.IsActiveInScene)
            return;
        part.Woken = ++_wakes;
        Living++;
        Listen(part);
        try
        {
            Prepare?.Invoke(part);
            part.CallWake();
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
        }
    }

    private void Listen(Component part)
    {
        var hooks = part.Kind.Hooks;
        if ((hooks & Hooks.Frame) != 0)
            _frames.Add(part);
        if ((hooks & Hooks.LateFrame) != 0)
            _lateFrames.Add(part);
        if ((hooks & (Hooks.Focus | Hooks.Pause | Hooks.Quit)) != 0)
            _app.Add(part);
    }

    internal void TurnOn(Component part)
    {
        if (part.IsOn || !part.Enabled || part.Woken == 0 || !part.IsAlive || !part.Object.IsActiveInScene)
            return;
        part.IsOn = true;
        if (!part.IsStarted)
        {
            _newcomersUnsorted |= _newcomers.Count > 0 && _newcomers[^1].Woken > part.Woken;
            _newcomers.Add(part);
        }
        try
        {
            part.CallEnable();
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
        }
    }

    internal void TurnOff(Component part)
    {
        if (!part.IsOn)
            return;
        part.IsOn = false;
        try
        {
            part.CallDisable();
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
        }
    }

    internal void Deactivate(SceneObject top)
    {
        var parts = _spare.TryPop(out var spare) ? spare : [];
        Gather(top, parts);
        foreach (var part in parts)
        {
            TurnOff(part);
            Game.Current.Routines.StopAll(part);
        }
        parts.Clear();
        _spare.Push(parts);

        static void Gather(SceneObject thing, List<Component> parts)
        {
            if (!thing.IsActiveInScene)
                return;
            thing.IsActiveInScene = false;
            parts.AddRange(thing.Parts);
            foreach (var child in thing.Transform.Children)
                Gather(child.Object, parts);
        }
    }

    internal void StartNewcomers()
    {
        if (_newcomersUnsorted)
            _newcomers.Sort((a, b) => a.Woken.CompareTo(b.Woken));
        _newcomersUnsorted = false;
        for (int i = 0; i < _newcomers.Count; i++) // grows while it runs
        {
            var part = _newcomers[i];
            if (!part.IsOn || part.IsStarted)
                continue; // switched off meanwhile: its next enable brings it back
            part.IsStarted = true;
            try
            {
                part.CallStart();
            }
            catch (Exception e)
            {
                Log.Exception(e, part);
            }
        }
        _newcomers.Clear();
    }

    internal void Frame()
    {
        for (int i = 0, n = _frames.Count; i < n; i++)
        {
            var part = _frames[i];
            if (!part.IsOn || !part.IsStarted)
                continue;
            try
            {
                part.CallFrame();
            }
            catch (Exception e)
            {
                Log.Exception(e, part);
            }
        }
    }

    internal void LateFrame()
    {
        for (int i = 0, n = _lateFrames.Count; i < n; i++)
        {
            var part = _lateFrames[i];
            if (!part.IsOn || !part.IsStarted)
                continue;
            try
            {
                part.CallLateFrame();
            }
            catch (Exception e)
            {
                Log.Exception(e, part);
            }
        }
    }

    internal void Doom(SceneObject thing)
    {
        if (thing.IsDoomed || !thing.IsAlive)
            return;
        thing.IsDoomed = true;
        _doomedObjects.Add(thing);
        thing.Transform.Parent?.ChildrenChanged();
    }

    internal void Doom(Component part)
    {
        if (part.IsDoomed || !part.IsAlive)
            return;
        part.IsDoomed = true;
        _doomedParts.Add(part);
    }

    internal void BuryDoomed()
    {
        for (int i = 0; i < _doomedParts.Count; i++)
            Bury(_doomedParts[i]);
        _doomedParts.Clear();
        for (int i = 0; i < _doomedObjects.Count; i++)
            Bury(_doomedObjects[i]);
        _doomedObjects.Clear();
        if (!_hasGone)
            return;
        _hasGone = false;
        _frames.RemoveAll(p => !p.IsAlive);
        _lateFrames.RemoveAll(p => !p.IsAlive);
        _app.RemoveAll(p => !p.IsAlive);
    }

    internal void Bury(SceneObject thing)
    {
        if (!thing.IsAlive)
            return;
        thing.IsDoomed = true;
        Deactivate(thing);
        End(thing);
        thing.Transform.Leave();
    }

    private void End(SceneObject thing)
    {
        foreach (var part in thing.Parts.ToArray())
            End(part);
        var children = thing.Transform.Children;
        for (int i = 0; i < children.Count; i++)
            End(children[i].Object);
        thing.IsAlive = false;
    }

    internal void Bury(Component part)
    {
        if (!part.IsAlive)
            return;
        if (part is Transform)
            throw new InvalidOperationException($"The transform of \"{part.Name}\" cannot go alone. Destroy the object.");
        TurnOff(part);
        End(part);
        part.Owner?.Parts.Remove(part);
    }

    private void End(Component part)
    {
        if (!part.IsAlive)
            return;
        if (part.Woken != 0)
        {
            Living--;
            _hasGone = true;
            Game.Current.Routines.StopAll(part);
            try
            {
                part.CallDestroy();
            }
            catch (Exception e)
            {
                Log.Exception(e, part);
            }
        }
        part.IsAlive = false;
    }

    /// <summary>Leaving is told to the youngest first, as it hands things to older ones; returning to the oldest first.</summary>
    internal void TellApp(Hooks hook, Action<Component> tell, bool leaving)
    {
        var parts = _app.Where(p => p.IsOn && (p.Kind.Hooks & hook) != 0).ToList();
        if (leaving)
            parts.Reverse();
        foreach (var part in parts)
        {
            if (!part.IsAlive)
                continue;
            try
            {
                tell(part);
            }
            catch (Exception e)
            {
                Log.Exception(e, part);
            }
        }
    }
}
