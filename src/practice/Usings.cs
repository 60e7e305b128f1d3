global using InterMsg;
global using Lantern.Engine;
