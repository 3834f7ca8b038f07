// What every screen speaks of.
global using Core.Api.WindowsManager;
global using Core.Api.WindowsManager.BaseWindow;
global using Core.Api.WindowsManager.Options;
global using Core.Api.WindowsManager.Signals;
global using TessalyCore.WindowsManager;
