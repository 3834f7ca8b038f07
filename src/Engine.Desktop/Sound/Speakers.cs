using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Lets a game be heard, from a thread of its own that does nothing else. On a machine that has nothing to play with, it
/// says no word, and the game plays on in silence.</summary>
public sealed unsafe class Speakers : IDisposable
{
    /// <summary>Frames handed over at once, 30 ms; as many lie ready behind them.</summary>
    private const int Portion = Mixer.Block * 3;

    /// <summary>The device's library plays the middle of a stream at that share of its level.</summary>
    private const float Middle = 0.6875f;

    /// <summary>Sound systems take their time to close; nobody waits longer.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);

    private readonly Func<Mixer> _mixer;
    private readonly Thread _thread;
    private volatile bool _isClosing;

    /// <param name="mixer">Asked again and again: another game may take over.</param>
    public Speakers(Func<Mixer> mixer)
    {
        _mixer = mixer;
        _thread = new Thread(Run)
        {
            Name = "Speakers",
            IsBackground = true,
            Priority = ThreadPriority.Highest,
        };
        _thread.Start();
    }

    private void Run()
    {
        try
        {
            Play();
        }
        catch (Exception e)
        {
            Log.Exception(e, "There is no sound from now on");
        }
    }

    private void Play()
    {
        Open();
        if (!IsAudioDeviceReady())
            return;
        SetAudioStreamBufferSizeDefault(Portion);
        var stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamVolume(stream, 1 / Middle);
        PlayAudioStream(stream);
        var sound = new Vector2[Portion];
        int farewell = 25; // what is on its way is played to its soft end
        while (!_isClosing || farewell-- > 0)
        {
            while (IsAudioStreamProcessed(stream))
            {
                _mixer().Mix(sound);
                fixed (Vector2* first = sound)
                    UpdateAudioStream(stream, first, Portion);
            }
            Thread.Sleep(4);
        }
        UnloadAudioStream(stream);
        CloseAudioDevice();
    }

    private static void Open()
    {
        try
        {
            if (OperatingSystem.IsLinux())
                HandleErrors(&Hush);
        }
        catch (DllNotFoundException)
        {
            // there is another sound system, or none
        }
        SetTraceLogLevel(TraceLogLevel.None);
        InitAudioDevice();
        SetTraceLogLevel(TraceLogLevel.Warning);
    }

    public void Dispose()
    {
        _isClosing = true;
        _thread.Join(Patience);
    }

    // Without a sound card, Linux' sound system writes dozens of lines into the log.

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static extern int HandleErrors(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hush(byte* file, int line, byte* function, int error, byte* format) { }
}
